/*
 * Passes a player's step into a door's trigger on to WorldManager, together with the door's
 * building and spot. Nothing happens without a WorldManager.
 */
#include "game/customization/HouseEnter.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/PlayerControllor.h"
#include "game/world/WorldBuilding.h"
#include "game/world/WorldManager.h"

namespace game {

REGISTER_COMPONENT(HouseEnter);

void HouseEnter::EnterHouse() {
	if (WorldManager::Instance) WorldManager::Instance->OnHouseEnter(spotIndex_, *building_);
}

void HouseEnter::ExitHouse() {
	if (WorldManager::Instance) WorldManager::Instance->OnHouseExit(spotIndex_, *building_);
}

void HouseEnter::TriggerEntered(engine::Collider& other) {
	const auto* player = other.Owner().GetInParents<PlayerControllor>();
	// One who is already on the way through the door is frozen.
	if (!player || player->Frozen()) return;
	// Because leadsOut_ is fixed, at most one branch runs, so an exit that changes inHouse at once
	// can't lead straight back in.
	if (leadsOut_ && player->inHouse) ExitHouse();
	if (!leadsOut_ && !player->inHouse) EnterHouse();
}

}  // namespace game
