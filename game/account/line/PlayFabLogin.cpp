/*
 * Takes the player from launch to the first scene: a platform code or the device's secret buys a
 * session, left-over deeds are settled, the account is loaded, and then the callback runs and the
 * scenes are chosen. The steps are coroutines that hand the callback on to each other, and a
 * failure becomes a question whose answer starts one of them again. The session lies in
 * LoggedInPlayer, which the account's reading, the own files and the log-out consult. Between
 * cities two flags tell whether the account must be read anew and whether deeds are still missing
 * from what is known.
 */
#include "game/account/line/PlayFabLogin.h"
#include "engine/window/Country.h"

#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/Scenes.h"
#include "engine/text/Localization.h"
#include "engine/text/Markup.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/KeptSecret.h"
#include "game/account/line/LeftDeeds.h"
#include "game/account/line/LineTrouble.h"
#include "game/account/line/PlatformSignIn.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/ConstStrings.h"
#include "game/core/LoadingManager.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/Statics.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IScreens.h"
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"

namespace game {

using namespace rules::protocol;

namespace {

constexpr const char* EnvironmentKey = "envFileContent";
// Its presence is what counts here, not its value: 0 after a plain sign-in, 1 after linking. It
// decides which question a failed platform sign-in asks.
constexpr const char* k_isGoogleAccount = "IsGoogleAccount";  // stored once the platform has signed somebody in

const Statics::Cleaner playFabLoginCleaner([] {
	PlayFabLogin::LoggedInPlayer.reset();
	PlayFabLogin::PlayfabLoginData = {};
	PlayFabLogin::OnPlayerTestLogin.Clear();
	rules::RequestsBase::signedInPlayer.clear();
});

void LogError(const Error& error) {
	engine::Log::Error("Failed to log in");
	engine::Log::Error("{}", error.message);
	engine::Log::Error("{}", engine::EnumName(error.code));
	engine::Log::Error("{}", error.details);
}

// Made here, without the backend, so that a missing platform code goes the same way as a refusal.
// The code is one that KeepsEverybodyOut lets pass, so the guest's way in is still offered.
Error PlatformFailed() {
	return {401, ErrorCode::NotSignedIn, "PlayGames auth failed", ""};
}

// For a renewal that finds the player logged out or replaced, whether before it is sent or when
// its answer arrives.
Error SomebodyElse() {
	return {401, ErrorCode::NotSignedIn, "This player isn't signed in any more", ""};
}

Error Fault(const std::exception& failed) {
	return {500, ErrorCode::Fault, failed.what(), ""};
}

// How the player signed in, for when the backend has forgotten the session.
struct {
	// The request's type name, under which the record is sent again.
	std::string call;
	engine::Json record;
} renewal;

// A call's outcome without an exception: retries can't be begun from inside a handler.
template <class Request>
engine::Task<std::optional<LoginResult>> TryLogin(Request request, Error& error) {
	// Stays empty on failure, and then `error` has been filled; on success `error` is left as it
	// was.
	std::optional<LoginResult> result;
	try {
		result = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		// A renewal has to find the account that was just opened, so the kept copy may not create
		// another one. It also carries the backend's time of this sign-in.
		request.createAccount = false;
		request.countryCode.clear();
		request.began = result->time;
		// Replaced after a success only, so a failed attempt leaves the way to renew an earlier
		// session intact.
		renewal = {std::string(engine::TypeName<Request>()), engine::ToJson(request)};
	} catch (const PlayFabException& refused) {
		// The order of the handlers matters: this exception and the timeout are both
		// std::exceptions, and the last handler would turn them into plain faults.
		error = refused.PlayFabError;
	} catch (const TimeoutError& silence) {
		// Silence counts as an unavailable backend, so the player is offered another try instead
		// of a guest account.
		error = {503, ErrorCode::Unavailable, silence.what(), ""};
	} catch (const std::exception& failed) {
		error = Fault(failed);
	}
	co_return result;
}

// What follows a question about signing in belongs to the line: there is nobody else yet.
IScreens::Action OnTheLine(std::function<void()> act) {
	return {&BackendClient::Get(), std::move(act)};
}

// There is nobody to sign in with, or no room for anybody: another way in wouldn't help.
bool KeepsEverybodyOut(const Error& error, IScreens::Action again) {
	// Two cases stop here: a full disk and an unavailable backend. With any other error nothing is
	// shown and false tells the caller to ask its own question; true means that the question has
	// been put.
	const bool isFull = error.code == ErrorCode::NotStored;
	if (!isFull && error.code != ErrorCode::Unavailable) return false;
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const std::string& server = BackendClient::Get().Name();
	const std::string disk = LineTrouble::WhichDiskIsFull();
	const char* why = BackendClient::Get().HasNoRoom() ? "ServerCrowded" : "ServerSilent";
	// A full disk has its own text, keyed by the disk's name plus "Description". Otherwise an
	// unnamed server gets the general text, and a named one is called crowded or silent by its
	// name.
	const std::string text = isFull ? disk + "Description"
							 : server.empty()
								 ? keys.ServerConnectionFailed
								 : engine::Localization::Get().Text(keys.GameStringsTable, why, {{"server", server}});
	IScreens::Current().Ask(isFull ? disk : keys.NetworkError, text, std::move(again), engine::Program::Quit,
							keys.RetryConnectionFailed, keys.Quit);
	return true;
}

// Empty when the platform knows nobody.
engine::Task<std::string> AskPlatform(bool automatic) {
	// Also stays empty where there is no platform sign-in at all, so callers need one check for
	// both. The sign-ins ask with `automatic` on, linking with it off.
	std::string code;
	const auto& platform = PlatformServices::Current().signIn;
	if (platform) code = co_await platform->RequestServerAuthCode(automatic);
	co_return code;
}

}  // namespace

// The way in

void PlayFabLogin::Login(PlayFabLoginDetailsData loginData, Action callback, bool /*createAccount*/) {
	// Kept for the whole sign-in, because the scenes and the loading bar are read from it at the
	// very end.
	PlayfabLoginData = std::move(loginData);
	engine::StoredSettings::Delete(EnvironmentKey);
	// Not awaited: Login may return long before anybody is signed in, and the callback is what
	// tells of the end.
	LoginWithGooglePlayGames(std::move(callback), true);
}

engine::Task<> PlayFabLogin::LoginWithGooglePlayGames(Action callback, bool createAccount) {
	if (!PlatformServices::Current().signIn) {
		LoginWithCustomID(std::move(callback));
		co_return;
	}
	const std::string code = co_await AskPlatform(true);
	if (code.empty()) {
		GooglePlayLoginFailed(PlatformFailed(), std::move(callback));
		co_return;
	}
	// Written as soon as the platform gives a code, before the backend has answered. An existing
	// value is kept, or each sign-in would turn the 1 of a linked account back into 0.
	if (!engine::StoredSettings::Has(k_isGoogleAccount)) engine::StoredSettings::SetInt(k_isGoogleAccount, 0);

	Error error;
	const LoginWithPlatform request{code, createAccount, engine::DeviceCountry(), GetDeviceId()};
	auto result = co_await TryLogin(request, error);
	if (result)
		LoginSuccess(std::move(*result), std::move(callback));
	else
		GooglePlayLoginFailed(error, std::move(callback));
}

// The callback is copied into both answers, since either may be the one chosen.
void PlayFabLogin::GooglePlayLoginFailed(const Error& error, Action callback) {
	LogError(error);
	const auto again = OnTheLine([callback] { LoginWithGooglePlayGames(callback, true); });
	if (KeepsEverybodyOut(error, again)) return;
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	IScreens& screens = IScreens::Current();
	const auto asGuest = OnTheLine([callback] { LoginWithCustomID(callback); });
	// On a first start where the platform gives no code the key is missing, and the choice is
	// guest or quit. Had a code come but the backend refused it, the key would be there already,
	// and the choice is to try again or go on as guest.
	if (engine::StoredSettings::Has(k_isGoogleAccount))
		screens.Ask(keys.AccountNotFound, keys.GooglePlayGuestLogin, again, asGuest, keys.LoginTryAgain,
					keys.LoginGuest);
	else
		screens.Ask(keys.AccountNotFound, keys.GooglePlayLoginFailed, asGuest, engine::Program::Quit, keys.LoginGuest,
					keys.Quit);
}

engine::Task<> PlayFabLogin::LoginWithCustomID(Action callback) {
	Error error;
	const std::string code = co_await AskPlatform(true);  // may be there by now, and finds an earlier account
	// Sent even when the code is empty; the device's secret is then what identifies the guest.
	const LoginWithCustomId request{GetDeviceId(), true, engine::DeviceCountry(), code};
	auto result = co_await TryLogin(request, error);
	if (result)
		LoginSuccess(std::move(*result), std::move(callback));
	else
		LoginFailed(error, std::move(callback));
}

// Ends both a refused guest sign-in and a loading that failed after any sign-in. Trying again goes
// through LoginWithCustomID, which asks the platform for a code once more.
void PlayFabLogin::LoginFailed(const Error& error, Action callback) {
	LogError(error);
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const auto again = OnTheLine([callback] { LoginWithCustomID(callback); });
	if (KeepsEverybodyOut(error, again)) return;
	IScreens::Current().Ask(keys.Error, keys.LoginFailed, again, engine::Program::Quit, keys.LoginTryAgain, keys.Quit);
}

engine::Task<> PlayFabLogin::LoginSuccess(Result result, Action callback) {
	// Must come before SetupLoggedinPlayer, which overwrites the player that is compared here. The
	// same player signing in again keeps the deeds; for another one, or the first, they are
	// forgotten.
	if (!LoggedInPlayer || LoggedInPlayer->PlayFabId != result.playFabId) BackendClient::Get().ForgetDeeds();
	// The session has to stand before the calls below, which are made in this player's name.
	SetupLoggedinPlayer(result);
	engine::Clock::Hear(result.time);
	isOutdated_ = lacksDeeds_ = false;
	// Carried out of the handlers, so that LoginFailed is begun after they have ended.
	std::optional<Error> trouble;
	bool mayGoOn = false;
	try {
		const auto settling = LeftDeeds::Settle();
		const bool isOutdated = co_await settling;
		// The payload came with the sign-in's answer, before the left deeds were settled. When
		// settling changed something, it is fetched again, or the game would begin with the state
		// before them.
		if (isOutdated) result.payload = co_await PlayFabBridge::AsyncPlayFabMethod(GetPlayerInfo{});
		mayGoOn = co_await PlayFabDataManager::TryInitializePlayfabData(result.payload);
	} catch (const PlayFabException& refused) {
		trouble = refused.PlayFabError;
	} catch (const std::exception& failed) {
		trouble = Fault(failed);
	}
	if (trouble) LoginFailed(*trouble, std::move(callback));
	// Covers both ends: after trouble the flag was never set, and LoginFailed has taken over;
	// without trouble the loading itself said no, and nothing more is asked here.
	if (!mayGoOn) co_return;

	AblyManager::Init();
	AdsHandler::Initialize();
	CloudMessagingHandler::Init();
	// Awaited so that level and rewards are there when the callback runs. Its failures are logged
	// inside and don't stop the sign-in.
	co_await GetPlayerXpData();
	if (callback) callback();
	HandleScenesToLoad(result.payload.userData);
}

void PlayFabLogin::SetupLoggedinPlayer(const Result& result) {
	const auto& locations = result.payload.profile.locations;
	LoggedInPlayer = PlayerInfo{result.entity, result.entityToken, result.playFabId, result.sessionTicket,
								locations.empty() ? std::nullopt : std::optional(locations.front())};
	rules::RequestsBase::signedInPlayer = result.playFabId;
	// What is the machine's, or how whoever sits at it likes the game.
	engine::StoredSettings::BelongTo(
		result.playFabId, {"GameSettingsData", k_isGoogleAccount, "CatalogVersion", "CatalogSubVersion",
						   "NotificationsAllowed", "FullScreen", "InHand", ConstStrings::PlayerPrefsKeys::CarControls,
						   EnvironmentKey, ConstStrings::k_accountDelete});
	// Captures nobody: whoever is signed in is looked up when the renewal is asked for, and again
	// when its answer comes.
	BackendClient::Get().SignInAgain = [](BackendClient::OnSession onSession, BackendClient::OnError onError) {
		const auto succeed = [onSession, onError](const engine::Json& answer) {
			LoginResult renewed;
			engine::ReadJson(answer, renewed);
			// The player may have logged out or changed while the answer was under way. Without
			// this check the new ticket would be written into somebody else's session.
			if (!LoggedInPlayer || LoggedInPlayer->PlayFabId != renewed.playFabId) return onError(SomebodyElse());
			engine::Clock::Hear(renewed.time);
			// The renewed ticket serves as both, so no stale token stays beside it.
			LoggedInPlayer->SessionTicket = LoggedInPlayer->EntityToken = renewed.sessionTicket;
			onSession(renewed.sessionTicket);
		};
		if (!LoggedInPlayer) return onError(SomebodyElse());
		// Sent with an empty ticket, as the old session is the very thing that is being replaced.
		BackendClient::Get().Send(renewal.call, renewal.record, "", succeed, onError);
	};
}

engine::Task<> PlayFabLogin::GetPlayerXpData() {
	try {
		const auto result = co_await CloudFunctionsHandler::GetPlayerData();
		// The result may be null, which is logged as "no record". Progress then stays as it was.
		if (!CloudFunctionsHandler::Succeeded(result)) {
			engine::Log::Error("The player's progress was refused: {}", result ? result->Message : "no record");
			co_return;
		}
		PlayerData::Current().SetPlayerXpData(result->PlayerLevel, result->XpToNextLevel, result->CurrentXp);
		// These three parts are optional in the answer; one that is missing leaves the earlier
		// value in place.
		if (result->weeklyProgressionData) DataContainer::weeklyProgressionData = *result->weeklyProgressionData;
		if (result->dailyLoginData) DataContainer::dailyLoginData = *result->dailyLoginData;
		if (result->dailyGiftData) DataContainer::dailyGiftData = *result->dailyGiftData;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
}

// From one city to the next

void PlayFabLogin::LeaveCity() {
	isOutdated_ = true;
	// Asked before the deeds are disowned. The flag is added to, not replaced, so what an earlier
	// city left open isn't lost.
	lacksDeeds_ |= !BackendClient::Get().Unsettled().empty();
	BackendClient::Get().DisownDeeds();
}

void PlayFabLogin::HearOfDeeds() {
	isOutdated_ = lacksDeeds_ = true;
}

engine::Task<> PlayFabLogin::ReadAccount() {
	// Without a city left or a deed heard of since the last reading, what is known still holds and
	// nothing is asked.
	if (!isOutdated_ || !LoggedInPlayer) co_return;
	// The wait for the deeds and the question after it each get the full patience, so a silent
	// backend can cost the player both in turn.
	const double latest = engine::Clock::RealNow() + BackendClient::PlayersPatience;
	const engine::Wait settled = engine::Until(
		[latest] { return BackendClient::Get().Unsettled().empty() || engine::Clock::RealNow() >= latest; });
	co_await settled;
	// Reading now could miss deeds still under way. Both flags stay as they are, and the next call
	// tries again.
	if (!BackendClient::Get().Unsettled().empty()) co_return;
	const bool lackedDeeds = std::exchange(lacksDeeds_, false);  // the answer may lack what comes from now on
	try {
		// The patience is in seconds: 2.5 would become 2500.
		constexpr int Patience = static_cast<int>(BackendClient::PlayersPatience * 1000);  // milliseconds
		const auto question = PlayFabBridge::TimeoutAfter(PlayFabBridge::AsyncPlayFabMethod(GetPlayerInfo{}), Patience);
		const PlayerInfoPayload payload = co_await question;
		const bool mayGoOn = co_await PlayFabDataManager::TryInitializePlayfabData(payload, false);
		if (!mayGoOn) co_return;
		co_await GetPlayerXpData();
		// Usually false by now. If a deed was heard of while the answer was on its way, line and
		// flag were set again meanwhile, and the account stays outdated for the next reading.
		isOutdated_ = lacksDeeds_;
		co_return;
	} catch (const std::exception& error) {
		engine::Log::Error("The account couldn't be read anew: {}", error.what());
	} catch (const engine::Cancelled&) {
		// The backend no longer knows it, and the player hears so in the city.
	}
	// Reading failed, so the deeds taken off the flag above are missing still; whatever was added
	// in between is kept too.
	lacksDeeds_ |= lackedDeeds;
}

// On to the game

void PlayFabLogin::HandleScenesToLoad(const Records& userData) {
	const auto phase = userData.find(rules::PlayerDataKeys::OnBoardingPhase);
	// Review comes first and overrides the stored phase. A player without a stored phase gets the
	// onboarding scenes directly, whatever the game type.
	if (DataContainer::IsInReview())
		LoadScenes(GetScenesToLoad(OnBoardingPhase::Ended));
	else if (phase != userData.end())
		LoadScenes(GetScenesToLoad(engine::ParseJson<OnBoardingPhase>(phase->second.value)));
	else
		LoadScenes(PlayfabLoginData.onboardingScenes);
}

const LevelLoading::ScenesGroup& PlayFabLogin::GetScenesToLoad(OnBoardingPhase phase) {
	// All three must hold: phase CutScene with game type OnBoarding gives the onboarding scenes,
	// while CutScene with another type gives the normal ones. The result refers into
	// PlayfabLoginData and lasts only until that is replaced.
	const bool introduction = phase == OnBoardingPhase::CutScene && PlayfabLoginData.gameType == GameType::OnBoarding &&
							  !DataContainer::IsInReview();
	return introduction ? PlayfabLoginData.onboardingScenes : PlayfabLoginData.normalScenes;
}

void PlayFabLogin::LoadScenes(const LevelLoading::ScenesGroup& scenes) {
	auto& loading = LevelLoading::LoadingManager::Instance();
	// The initial scene is unloaded in the callback, once loading has finished, so that something
	// stays on the screen until then.
	loading.LoadSceneInBackground(scenes, &loading, [] {
		LevelLoading::LoadingManager::Instance().OnFinishedLoading.Clear();
		if (PlayfabLoginData.levelLoadingBar) PlayfabLoginData.levelLoadingBar->SetActive(false);
		engine::Scenes::Get().Unload(PlayfabLoginData.initialSceneIndex);
	});
	GlobalEventSystem::Instance->CallEvent(GEvent::StartLoading);
}

// The session

PlayFabAuthenticationContext PlayFabLogin::GetPlayFabAuthenticationContext() {
	if (!LoggedInPlayer) return {};
	return {LoggedInPlayer->EntityToken, LoggedInPlayer->SessionTicket, LoggedInPlayer->Entity.Id,
			LoggedInPlayer->Entity.Type, LoggedInPlayer->PlayFabId};
}

std::string PlayFabLogin::GetPlayerName(const std::string& name) {
	// Whoever has chosen none, as a game in either language tells the others.
	if (name.empty() || name == "Player" || name == "لاعب")
		return engine::Localization::Get().Text("GameStrings", "Player");
	// The city's stars are called differently in each language.
	auto& texts = engine::Localization::Get();
	// Looked up with the whole name, before any tag is cut off.
	if (texts.Has("GameStrings", "Star_" + name)) return texts.Text("GameStrings", "Star_" + name);
	constexpr std::size_t tag = 3;  // "Mona#XR"
	// "Mona#XR" has 7 characters and '#' at index 4, so "Mona" is left. "#XR" is no longer than
	// the tag itself and stays whole, so a name is never cut down to nothing.
	const bool isTagged = name.size() > tag && name[name.size() - tag] == '#';
	return engine::WithoutMarkup(isTagged ? name.substr(0, name.size() - tag) : name);
}

// The account hangs on these few letters, so there are two files of them, and either will do.
std::string PlayFabLogin::GetDeviceId() {
	const std::filesystem::path folder = engine::Files::DataFolder();
	const std::string id = KeptSecret::Get({folder / "device", folder / "device.copy"}, 32);
	if (id.empty()) engine::Log::Error("GetDeviceId failed");
	return id;
}

std::filesystem::path PlayFabLogin::OwnFolder() {
	// Needs a signed-in player; both callers check for one first.
	return engine::Files::DataFolder() / "players" / LoggedInPlayer->PlayFabId;
}

std::filesystem::path PlayFabLogin::OwnFile(const std::string& name) {
	const std::filesystem::path folder = engine::Files::DataFolder();
	// With nobody signed in the path is in the common folder, where a later player may take the
	// file over.
	if (!LoggedInPlayer) return folder / name;
	const std::filesystem::path own = OwnFolder() / name;
	std::error_code none;
	// One from when there was a single player: it belongs to whoever comes first.
	if (std::filesystem::exists(folder / name, none) && !std::filesystem::exists(own, none)) {
		// The name may contain folders of its own, so the parent is made rather than just the
		// player's folder. Errors are swallowed here and at the move, and the path is returned
		// either way.
		std::filesystem::create_directories(own.parent_path(), none);
		std::filesystem::rename(folder / name, own, none);
	}
	return own;
}

void PlayFabLogin::DeleteOwnFiles() {
	std::error_code none;
	// Has to run before Logout, since without a player there is no folder to find. Files in the
	// common folder are left alone.
	if (LoggedInPlayer) std::filesystem::remove_all(OwnFolder(), none);
}

void PlayFabLogin::Logout() {
	if (!LoggedInPlayer) return;
	// Nobody waits for it: a session that can't be ended now is of no use to anybody.
	BackendClient::Get().Send(
		"LogOut", engine::Json::object(), LoggedInPlayer->SessionTicket, [](const engine::Json&) {},
		[](const Error&) {});
	// After the request, which still needs the ticket. From here on a renewal is refused too.
	LoggedInPlayer.reset();
	rules::RequestsBase::signedInPlayer.clear();
}

engine::Task<> PlayFabLogin::LinkGooglePlayAccount(std::function<void(bool)> callback) {
	bool linked = false;
	try {
		const std::string code = co_await AskPlatform(false);
		// An empty code isn't an error: nothing is sent, and the callback hears false, just as
		// after a refusal.
		if (!code.empty()) {
			const LinkPlatform request{code, true};
			co_await PlayFabBridge::AsyncPlayFabMethod(request);
			engine::StoredSettings::SetInt(k_isGoogleAccount, 1);
			engine::Log::Info("Link Successful: Google");
			linked = true;
		}
	} catch (const std::exception& error) {
		engine::Log::Error("Link Failed: {}", error.what());
	}
	if (callback) callback(linked);
}

// For developers' tools

engine::Task<bool> PlayFabLogin::Login() {
	engine::StoredSettings::Delete(EnvironmentKey);
	Error error;
	// The platform's code is left empty on purpose of the guest way: the device's secret alone
	// chooses the account.
	const LoginWithCustomId request{GetDeviceId(), true, engine::DeviceCountry(), ""};
	const auto result = co_await TryLogin(request, error);
	if (result)
		SetupLoggedinPlayer(*result);
	else
		engine::Log::Error("{}", error.message);
	co_return result.has_value();
}

engine::Task<> PlayFabLogin::LoginTest(Action callback, bool createAccount) {
	engine::StoredSettings::Delete(EnvironmentKey);
	const std::string code = co_await AskPlatform(true);
	if (code.empty()) {
		OnLoginError(PlatformFailed());
		LoginWithCustomID(std::move(callback));
		co_return;
	}
	Error error;
	const LoginWithPlatform request{code, createAccount, engine::DeviceCountry(), GetDeviceId()};
	auto result = co_await TryLogin(request, error);
	if (!result) {
		LoginFailed(error, std::move(callback));
		co_return;
	}
	// Takes the steps itself instead of calling LoginSuccess, which would go on to load the game's
	// scenes.
	SetupLoggedinPlayer(*result);
	co_await PlayFabDataManager::TryInitializePlayfabData(result->payload);
	AdsHandler::Initialize();
	co_await GetPlayerXpData();
	engine::Log::Info("Login succeed");
	OnPlayerTestLogin();
}

void PlayFabLogin::OnLoginError(const Error& error) {
	std::string message = fmt::format("Error {}: {}", error.status, error.message);
	if (error.code == ErrorCode::AccountBanned) message = "Account banned";
	// Only this case wipes the stored settings; a banned account changes the message and leaves
	// them.
	if (error.code == ErrorCode::AccountNotFound) {
		// What this machine remembers belongs to nobody any more.
		engine::StoredSettings::DeleteAll();
		message = "Account not found";
	}
	engine::Log::Error("{}", message);
	LogError(error);
}

}  // namespace game
