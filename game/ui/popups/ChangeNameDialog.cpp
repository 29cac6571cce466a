/*
 * Sends the typed name to GameManager and closes only if no refusal comes back. A refusal is a
 * text key, shown until the player types again, and an exception is turned into one as well.
 */
#include "game/ui/popups/ChangeNameDialog.h"

#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/GameManager.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/InGameLoadingScreen.h"

namespace game {

REGISTER_COMPONENT(ChangeNameDialog);

void ChangeNameDialog::Started() {
	_inputField->OnSubmitted.Add(this, [this] { CallChangeName(); });
	_inputField->OnChanged.Add(this, [this] { _errorTxt->Owner().SetActive(false); });
	BeginToType();
}

engine::Task<> ChangeNameDialog::CallChangeName() {
	if (!ConnectionValidator::Require(this, &ChangeNameDialog::CallChangeName)) co_return;
	_errorTxt->Owner().SetActive(false);
	std::optional<std::string> refusal;
	{
		// The braces end the cover before the popup closes or shows its error.
		const InGameLoadingScreen::Cover cover;
		try {
			refusal = co_await GameManager::Instance->ChangeName(_inputField->Text());
		} catch (const std::exception& error) {
			engine::Log::Warning("The name was not changed: {}", error.what());
			refusal = LocalizationKeys::Instance().Failed;
		}
	}
	// Nothing here may touch the dialog after MenuClosed, since its listeners may destroy it.
	if (!refusal) co_return MenuClosed();
	_errorTxt->SetKey(*refusal);
	_errorTxt->Owner().SetActive(true);
	BeginToType();
}

// With keys; letters on the screen would cover what stands here.
void ChangeNameDialog::BeginToType() {
	if (engine::Input::Current().InHand() == engine::Device::Keyboard) _inputField->Press();
}

}  // namespace game
