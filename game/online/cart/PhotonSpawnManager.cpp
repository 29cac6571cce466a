/*
 * Hands out the owner's children as starting places.
 */
#include "game/online/cart/PhotonSpawnManager.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"

namespace game::CartMiniGame {

REGISTER_COMPONENT(PhotonSpawnManager);

const engine::Object& PhotonSpawnManager::GetSpawnPoint(int index) const {
	// Starts over past the end: with four children, index 5 gives child 1.
	return *Owner().Child(index % Owner().ChildCount());
}

}  // namespace game::CartMiniGame
