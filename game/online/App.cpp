/*
 * Lets a session's state authority, and nobody else, make the players' connection managers leave
 * the lobby or the game.
 */
#include "game/online/App.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/session/NetworkObject.h"
#include "game/online/ConnectionManager.h"

namespace game {

REGISTER_COMPONENT(App);

void App::Spawned() {
	Owner().KeepAcrossScenes();
}

bool App::Accepts(std::string_view, int player) const {
	return player == Network().StateAuthority();
}

void App::RPC_ShutdownRunner(ConnectionTarget target) {
	ConnectionManager& manager = *ConnectionManager::Instance;
	// Goes this way, not by a plain shutdown, so that the lobby is remembered for the return.
	if (target == ConnectionTarget::Lobby) return manager.LeaveLobbyForGame();
	manager.ShutdownRunner(manager.GetMiniGameConnection());
}

}  // namespace game
