/*
 * Has the player type a random number before the backend is asked to delete the account. Each
 * change of the input lands in passKey, which CallDeleteAccount compares with bypassKey. Files on
 * the device go only after the backend has agreed, and then the player is taken back to the title.
 */
#include "game/ui/popups/DeleteAccountDialog.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/AccountsEnd.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/Results.h"

namespace game {

REGISTER_COMPONENT(DeleteAccountDialog);

void DeleteAccountDialog::Created() {
	playerInputText->OnChanged.Add(this, &DeleteAccountDialog::SetPassKey);
}

void DeleteAccountDialog::Enabled() {
	const int code = engine::Random::Below(10000);
	// Between 0 and 9999 without leading zeros: 42 is shown as "42", and since strings are
	// compared, "0042" doesn't match.
	bypassKey = std::to_string(code);
	content->SetVariable("EN", bypassKey.c_str());
}

void DeleteAccountDialog::SetPassKey(const std::string& key) {
	passKey = key;
}

void DeleteAccountDialog::CallDeleteAccount() {
	if (!ConnectionValidator::Require(this, &DeleteAccountDialog::CallDeleteAccount)) return;
	if (!CheckIfKeyIsCorrect()) return ShakeInput();
	DeleteAccount();
}

// The delete button goes along with the ways out, so a second request can't start during the
// first.
void DeleteAccountDialog::ShowWaysOut(bool on) {
	for (const auto& way : waysOut_) way->SetActive(on);
	deleteButton->SetInteractable(on);
}

void DeleteAccountDialog::ShakeInput() {
	// In real time, so it also shakes while the game is paused.
	PunchPosition(playerInputText->Owner(), {28, 0, 0}, 0.5f).InRealTime();
}

// Nobody can think better of it while it is under way.
engine::Task<> DeleteAccountDialog::DeleteAccount() {
	const InGameLoadingScreen::Cover cover;
	ShowWaysOut(false);
	const bool deleted = co_await AskBackend();
	if (!deleted) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.Failed);
		// After a failure the dialog is usable again, with the same code.
		ShowWaysOut(true);
		co_return;
	}
	PlayFabLogin::DeleteOwnFiles();
	AccountsEnd::Leave();
	if (InGameLoadingScreen::Instance) InGameLoadingScreen::Instance->ShowLoadingScreen();  // longer than any cover
	co_await engine::RealSeconds(delayTime);
	AccountsEnd::ReturnToTitle();
}

engine::Task<bool> DeleteAccountDialog::AskBackend() {
	// The namespace is needed, because the method's own name hides the function. Any answer at all
	// counts as deleted.
	const auto call = game::AskBackend(CloudFunctionsHandler::DeleteAccount(), "The account was not deleted");
	const auto answer = co_await call;
	co_return answer.has_value();
}

void DeleteAccountDialog::CloseMenu() {
	Owner().Destroy();
}

}  // namespace game
