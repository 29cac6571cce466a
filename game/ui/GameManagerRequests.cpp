// What the GameManager asks of the player: patience, a name, a look at an advertisement.
#include "engine/app/Program.h"
#include "engine/base/Clock.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/ProfanityFilter.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/ChangeNameDialog.h"
#include "game/ui/popups/DialogBox.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/PlayerName.h"
#include "rules/Utf16.h"

namespace game {
namespace {

// Calling an empty std::function would throw, so callers may leave the action out.
void Call(const std::function<void()>& action) {
	if (action) action();
}

}  // namespace

// Retrying hands the same callback to WaitForConnection, which comes back here on failure, so the
// two alternate until a connection is there or the player quits.
void GameManager::OnConnectionFailed(std::function<void()> callback) {
	const auto& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogDoubleOption(
		keys.NetworkError, keys.ServerConnectionFailed, [this, callback] { WaitForConnection(callback); },
		[this] { ExitGame(); }, keys.RetryConnectionFailed, keys.Quit);
}

void GameManager::WaitForConnection(std::function<void()> callback) {
	Run(WaitUntilConnected(std::move(callback)));
}

// Takes the callback by value, since the coroutine outlives the call that started it. It waits at
// least one frame before the first check.
engine::Routine GameManager::WaitUntilConnected(std::function<void()> callback) {
	// Held in an optional so that it can be dropped before the coroutine ends.
	std::optional<InGameLoadingScreen::Cover> cover(std::in_place);
	float waited = 0;
	do {
		co_await engine::NextFrame();
		waited += engine::Clock::RealDelta();
	} while (!ConnectionValidator::IsPlayerConnected() && waited < networkConnectionTimeout);
	// Taken away first, so that neither the callback nor the retry dialog starts under this cover.
	cover.reset();
	// The loop ends on a connection or on the time limit, so the state is asked again to tell
	// which.
	if (ConnectionValidator::IsPlayerConnected())
		Call(callback);
	else
		OnConnectionFailed(std::move(callback));
}

void GameManager::ExitGame() {
	engine::Program::Quit();
}

void GameManager::HandleWatchAdClick(std::function<void()> callbackAction, std::string skippitsLog) {
	Favour(std::move(callbackAction), std::move(skippitsLog));
}

engine::Task<> GameManager::Favour(std::function<void()> callbackAction, std::string skippitsLog) {
	const auto payment = SkipItOrAd::Pay(skippitsLog);
	const bool paid = co_await payment;
	if (paid) Call(callbackAction);
}

// Gives back the reason for a refusal, or nullopt when the name was kept. The local checks come
// first, so a name that fails one of them is not sent to PlayFab.
engine::Task<std::optional<std::string>> GameManager::ChangeName(std::string name) {
	const auto& keys = LocalizationKeys::Instance();
	const std::u16string units = rules::ToUtf16(name);
	// Counts UTF-16 units, not characters: one beyond U+FFFF, such as most emoji, counts as 2.
	// Spaces at the ends count too, as nothing is trimmed.
	const auto length = static_cast<int>(units.size());
	// The search also finds nothing in an empty string, so "" and a name of mere spaces are
	// refused alike.
	if (units.find_first_not_of(u" \t\r\n\u00A0\u3000") == units.npos) co_return keys.NameEmpty;
	if (ProfanityFilter::ContainsProfanity(name) || !rules::PlayerName::IsReadable(name)) co_return keys.NameNotAllowed;
	if (length < MIN_PLAYFAB_CHAR || length > MAX_PLAYFAB_CHAR) co_return keys.NameExceededLimitation;
	const bool kept = co_await PlayFabController::ChangePlayerName(name);
	if (!kept) co_return keys.Failed;
	co_return std::nullopt;
}

void GameManager::SetName() {
	DialogMenuMaster::Instance->CreateChangeNameDialog();
}

void GameManager::LinkAccount() {
	// The answer can come late, so the lambda holds a Ref and tests it instead of capturing a bare
	// this.
	PlayFabLogin::LinkGooglePlayAccount([manager = engine::Ref<GameManager>(this)](bool isLinked) {
		if (manager) manager->HandleLinkAccountResult(isLinked);
	});
}

void GameManager::HandleLinkAccountResult(bool isLinked) {
	const auto& keys = LocalizationKeys::Instance();
	DialogBox& dialog = DialogMenuMaster::Instance->CreateDialog();
	if (isLinked)
		dialog.SetDataSingle("Success", "Successfully linked account", {});
	else
		dialog.SetDataSingle(keys.Error, keys.Failed, {});
}

}  // namespace game
