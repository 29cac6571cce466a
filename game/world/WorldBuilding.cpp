/*
 * Puts a player, and a follower if given, at one of a building's listed places.
 */
#include "game/world/WorldBuilding.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(WorldBuilding);

void WorldBuilding::Put(const std::vector<engine::Ref<engine::Object>>& places, int spotIndex, engine::Object& player,
						engine::Object* follower) {
	// at() throws for an index outside the list, negative ones included.
	const engine::Object* place = places.at(static_cast<std::size_t>(spotIndex));
	player.SetPose(place->Position(), place->Rotation());
	if (follower) follower->SetPosition(place->Position() + glm::vec3(1, 0, 0));
}

}  // namespace game
