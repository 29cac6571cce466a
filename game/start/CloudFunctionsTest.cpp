/*
 * Tries the calls to the backend one by one, with the log as the place to read most outcomes.
 * Services are set up and a sign-in is started on creation; the remaining methods are run by hand,
 * and listing files needs a signed-in player.
 */
#include "game/start/CloudFunctionsTest.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/PlayFabException.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/EntityFiles.h"
#include "game/core/LocalizationKeys.h"
#include "game/start/Bootstrap.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/Results.h"

namespace game {

REGISTER_COMPONENT(CloudFunctionsTest);

void CloudFunctionsTest::Created() {
	Bootstrap::Services();
	// Nothing here waits for the outcome; Authenticate is the one that reports it.
	PlayFabLogin::Login();
}

engine::Task<> CloudFunctionsTest::Authenticate() {
	const bool signedIn = co_await PlayFabLogin::Login();
	if (signedIn) {
		engine::Log::Info("Logged in successfully");
		co_return;
	}
	engine::Log::Info("Log in failed");
	const auto& keys = LocalizationKeys::Instance();
	// One option of the dialog runs this method again, so a failed sign-in can be repeated as
	// often as wanted.
	DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Error, keys.LoginFailed,
													   {this, &CloudFunctionsTest::Authenticate});
}

engine::Task<> CloudFunctionsTest::DeleteAccount() {
	engine::Log::Info("Deleting account");
	const auto result = co_await CloudFunctionsHandler::DeleteAccount();
	if (result) engine::Log::Info("{}", result->message);
}

void CloudFunctionsTest::ListFiles() {
	// Without a signed-in player there is no id to ask with, and nothing happens.
	if (PlayFabLogin::LoggedInPlayer) EntityFiles::DownloadFromPlayFabId(PlayFabLogin::LoggedInPlayer->PlayFabId);
}

void CloudFunctionsTest::FetchEnvironment() {
	EntityFiles::GetLocalEnvFileContent([] { engine::Log::Info("The environment was asked for"); });
}

// For gems; and friends could see it.
engine::Task<> CloudFunctionsTest::Buy() {
	CloudFunctionsHandler::SetPresenceState({}, {}, 1);
	// A refusal is thrown out of the co_await as a PlayFabException and logged; an empty answer
	// logs nothing.
	try {
		const auto store = co_await CloudFunctionsHandler::BuyItemsWithGems("money_small");
		if (store) engine::Log::Info("{} sells {} things", store->storeId, store->items.size());
	} catch (const PlayFabException& refused) {
		engine::Log::Info("Not sold: {}", refused.what());
	}
}

void CloudFunctionsTest::LoadFirstScene() {
	engine::Scenes::Get().Load("TitleScreen");
}

}  // namespace game
