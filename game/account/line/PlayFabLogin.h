#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Task.h"
#include "game/account/line/PlayFabLoginDetailsData.h"
#include "game/account/line/PlayerInfo.h"
#include "game/core/kinds/OnBoardingPhase.h"

namespace game {

// Signs the player in, has everything loaded and goes on to the game; and keeps the session that every later call
// needs. With an account of the platform where there is one, else as a guest. What fails asks the player.
class PlayFabLogin {
public:
	using Action = std::function<void()>;

	// The callback is called when all is loaded, before the game's scenes are.
	static void Login(PlayFabLoginDetailsData loginData, Action callback, bool createAccount);
	static void Logout();

	// --- from one city to the next
	// A city ends as the game does: nobody waits for its answers any more, and what it had begun goes on without it.
	static void LeaveCity();
	// And the next one begins as the game does, with the account as the backend has it. When the backend is silent it
	// begins with what was last known.
	static engine::Task<> ReadAccount();
	// It has come to something since that isn't known here.
	static bool LacksDeeds() { return lacksDeeds_; }
	static void HearOfDeeds();  // done elsewhere

	static inline std::optional<PlayerInfo> LoggedInPlayer;  // nobody before the sign-in and after the log-out
	static inline PlayFabLoginDetailsData PlayfabLoginData;

	static PlayFabAuthenticationContext GetPlayFabAuthenticationContext();
	// The name as it is shown: without the three characters that the backend adds, and with no marks for the label.
	static std::string GetPlayerName(const std::string& name);
	// What a guest signs in with: made once for this machine, and secret. Empty when it can't be kept.
	static std::string GetDeviceId();

	// Where on this machine the signed-in player's own file lies, so that nobody finds another one's.
	static std::filesystem::path OwnFile(const std::string& name);
	static void DeleteOwnFiles();  // their photos and all else, when the account goes

	// Opens this account with the platform's from now on. Says whether it worked.
	static engine::Task<> LinkGooglePlayAccount(std::function<void(bool)> callback);

	// --- for developers' tools
	// As a guest, and loads nothing.
	static engine::Task<bool> Login();
	// Loads everything, but stays in the present scene.
	static engine::Task<> LoginTest(Action callback, bool createAccount);
	static inline engine::Event<> OnPlayerTestLogin;
	static void OnLoginError(const rules::protocol::Error& error);

	// The city, with the newcomer's first walk in it while that isn't over.
	static const LevelLoading::ScenesGroup& GetScenesToLoad(OnBoardingPhase phase);

private:
	using Records = std::map<std::string, rules::protocol::UserDataRecord>;
	using Result = rules::protocol::LoginResult;
	using Error = rules::protocol::Error;

	static engine::Task<> LoginWithGooglePlayGames(Action callback, bool createAccount);
	static void GooglePlayLoginFailed(const Error& error, Action callback);
	static engine::Task<> LoginWithCustomID(Action callback);
	static void LoginFailed(const Error& error, Action callback);
	static engine::Task<> LoginSuccess(Result result, Action callback);

	static std::filesystem::path OwnFolder();
	static void SetupLoggedinPlayer(const Result& result);
	static engine::Task<> GetPlayerXpData();

	static void HandleScenesToLoad(const Records& userData);
	static void LoadScenes(const LevelLoading::ScenesGroup& scenes);

	static inline bool isOutdated_ = false;  // what is known of the account
	static inline bool lacksDeeds_ = false;
};

}  // namespace game
