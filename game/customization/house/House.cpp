/*
 * Brings the player and whoever follows to numbered spots on entering and leaving, and keeps the
 * fan at home informed. Initialize stores the fan; until it has run, both handlers leave the fan's
 * part out.
 */
#include "game/customization/house/House.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/missions/follower/NpcFollower.h"

namespace game {

REGISTER_COMPONENT(House);

engine::Object* House::GetRandomInteractablePoint() const {
	if (interactableLocations.empty()) return nullptr;
	// Counts on Range leaving out its upper bound: with three points the index is 0, 1 or 2.
	return interactableLocations[static_cast<std::size_t>(
		engine::Random::Range(0, static_cast<int>(interactableLocations.size())))];
}

void House::Initialize(engine::Object* interactable, NpcFollower& follower) {
	npcFollower = &follower;
	npcFollower->SetInHouseInteractable(interactable);
	npcFollower->OnPlayerEnteredHouse();
}

void House::OnBuildingEntered(int spotIndex, engine::Object& player, engine::Object* follower) {
	Put(BuildingEnterLocations, spotIndex, player, follower);
	// A later visit gives the same fan a newly drawn point, or null if the list is empty.
	if (npcFollower) Initialize(GetRandomInteractablePoint(), *npcFollower);
}

void House::OnBuildingExit(int spotIndex, engine::Object& player, engine::Object* follower) {
	// Whoever was knocked down comes after, once back on their feet.
	Put(BuildingExitLocations, spotIndex, player, npcFollower ? nullptr : follower);
	// Read after Put, and one unit along x so that the fan isn't given the player's very position.
	if (npcFollower) npcFollower->OnPlayerLeftHouse(player.Position() + glm::vec3(1, 0, 0));
}

}  // namespace game
