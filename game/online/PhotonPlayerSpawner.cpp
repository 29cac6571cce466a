/*
 * Spawns playerObject at the origin once the session tells that the local player has joined.
 */
#include "game/online/PhotonPlayerSpawner.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/Session.h"

namespace game {

REGISTER_COMPONENT(PhotonPlayerSpawner);

void PhotonPlayerSpawner::Created() {
	Get<engine::Session>()->PlayerJoined.Add(this, &PhotonPlayerSpawner::PlayerJoined);
}

void PhotonPlayerSpawner::PlayerJoined(int player) {
	engine::Session& session = *Get<engine::Session>();
	// Arrivals of other players are passed over, so this peer spawns nothing for them.
	if (player == session.LocalPlayer()) session.Spawn(playerObject, {0, 0, 0}, {1, 0, 0, 0}, player);
}

}  // namespace game
