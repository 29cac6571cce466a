/*
 * Opens the door when an object with a PlayerControllor enters the trigger and closes it when one
 * leaves, and ignores the rest. Nobody is counted, so a single leaving is enough to close it.
 */
#include "game/customization/house/HouseDoorPlayerDetection.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/customization/house/HouseDoor.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(HouseDoorPlayerDetection);

void HouseDoorPlayerDetection::TriggerEntered(engine::Collider& other) {
	if (other.Owner().Get<PlayerControllor>()) houseDoor->Open();
}

void HouseDoorPlayerDetection::TriggerLeft(engine::Collider& other) {
	if (other.Owner().Get<PlayerControllor>()) houseDoor->Close();
}

}  // namespace game
