/*
 * Supplies the parts of the bridge that need no template: logging an error and fetching the
 * signed-in player's session ticket.
 */
#include "game/account/line/PlayFabBridge.h"

#include "engine/base/Log.h"
#include "game/account/line/PlayFabLogin.h"

namespace game {

void PlayFabBridge::PlayFabErrorCallback(const rules::protocol::Error& error) {
	engine::Log::Error("{}", error.message);
}

std::string PlayFabBridge::Session() {
	return PlayFabLogin::GetPlayFabAuthenticationContext().ClientSessionTicket;
}

}  // namespace game
