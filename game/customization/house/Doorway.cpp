#include "game/customization/house/Doorway.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/customization/house/HouseEnter.h"
#include "game/player/PlayerControllor.h"
#include "game/start/WorldManager.h"

namespace game {

REGISTER_COMPONENT(Doorway);

void Doorway::TriggerEntered(engine::Collider& other) {
	if (!WorldManager::Instance || !IsPlayer(other)) return;
	const PlayerControllor& player = *WorldManager::Instance->Player();
	// One who is already on the way through the door is frozen.
	if (player.Frozen() || player.inHouse != leadsOut_) return;
	if (leadsOut_)
		house_->OnHouseExit(spotIndex_);
	else
		house_->OnHouseEnter(spotIndex_);
}

bool Doorway::IsPlayer(const engine::Collider& other) {
	if (other.Owner().GetInParents<PlayerControllor>()) return true;
	const auto* car = other.Owner().GetInParents<engine::Car>();
	return car && WorldManager::Instance->InCar() && car == WorldManager::Instance->CarController();
}

}  // namespace game
