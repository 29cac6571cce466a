#pragma once

#include <optional>
#include <string>

#include "engine/base/Task.h"
#include "game/backend/PlayerInfo.h"

namespace game {

// Signs the player in and keeps the session that every later call needs.
class PlayFabLogin {
public:
	static inline std::optional<PlayerInfo> LoggedInPlayer;  // nobody before the sign-in and after the log-out

	static PlayFabAuthenticationContext GetPlayFabAuthenticationContext();
	// The name as the player chose it: without the three characters that the backend adds.
	static std::string GetPlayerName(const std::string& name);
	// What a guest signs in with: made once for this machine, and secret. Empty when it can't be kept.
	static std::string GetDeviceId();

	// As a guest and without loading anything, for developers' tools.
	static engine::Task<bool> Login();
	static void Logout();

private:
	static void SetupLoggedinPlayer(const rules::protocol::LoginResult& result);
};

}  // namespace game
