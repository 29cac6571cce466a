/*
 * Forwards entering and leaving to the inherited Put, which differ only in the list of places that
 * spotIndex is looked up in.
 */
#include "game/world/Lobby.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Lobby);

void Lobby::OnBuildingEntered(int spotIndex, engine::Object& player, engine::Object* follower) {
	Put(BuildingEnterLocations, spotIndex, player, follower);
}

void Lobby::OnBuildingExit(int spotIndex, engine::Object& player, engine::Object* follower) {
	Put(BuildingExitLocations, spotIndex, player, follower);
}

}  // namespace game
