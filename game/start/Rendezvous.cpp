/*
 * Signs the player in, then starts a shared session for up to eight players and shows the desk
 * once that session stands. Created readies the services and the player's input before Started
 * launches Meet.
 */
#include "game/start/Rendezvous.h"

#include "engine/scene/ClassInfo.h"
#include "engine/session/Session.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/core/developer/OV_Debug.h"
#include "game/player/controls/GameInput.h"
#include "game/player/controls/InputManager.h"
#include "game/start/Bootstrap.h"

namespace game {

REGISTER_COMPONENT(Rendezvous);

void Rendezvous::Created() {
	Bootstrap::Services();
	InputManager::GInputMap().Player.map.Enable();
}

// Started doesn't wait for this task. A failed login or session ends it early, and then the desk
// isn't activated.
engine::Task<> Rendezvous::Meet() {
	const engine::Task<bool> login = PlayFabLogin::Login();
	const bool isIn = co_await login;
	if (!isIn) co_return;
	const engine::SessionRoom room{.kind = "Rendezvous", .playerLimit = 8};
	const auto start = Get<engine::Session>()->Start(engine::GameMode::Shared, room);
	const engine::ShutdownReason reason = co_await start;
	if (reason != engine::ShutdownReason::Ok)
		co_return OV_Debug::LogError(
			[reason] { return fmt::format("There is no session: {}", engine::EnumName(reason)); });
	OV_Debug::Log([] { return "The session has begun"; }, Owner());
	desk->SetActive(true);
}

}  // namespace game
