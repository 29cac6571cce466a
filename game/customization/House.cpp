/*
 * Picks a random interactable point of a house and places a player, with an optional follower, at
 * one of its entry or exit spots. Both moves share Put and differ only in the list of locations.
 */
#include "game/customization/House.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(House);

engine::Object* House::GetRandomInteractablePoint() const {
	if (interactableLocations.empty()) return nullptr;
	return interactableLocations[static_cast<std::size_t>(
		engine::Random::Range(0, static_cast<int>(interactableLocations.size())))];
}

void House::OnBuildingEntered(int spotIndex, engine::Object& player, engine::Object* follower) {
	Put(BuildingEnterLocations, spotIndex, player, follower);
}

void House::OnBuildingExit(int spotIndex, engine::Object& player, engine::Object* follower) {
	Put(BuildingExitLocations, spotIndex, player, follower);
}

}  // namespace game
