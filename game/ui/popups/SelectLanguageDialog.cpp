/*
 * Switches the language as soon as a button is pressed, and has the settings saved on closing.
 */
#include "game/ui/popups/SelectLanguageDialog.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "game/core/GameSettings.h"

namespace game {

REGISTER_COMPONENT(SelectLanguageDialog);

void SelectLanguageDialog::Created() {
	SetLanguage(GameSettings::Instance->GetCurrentLanguage());
	arabicButton->OnClick.Add(this, [this] { SetLanguage(Language::Arabic); });
	englishButton->OnClick.Add(this, [this] { SetLanguage(Language::English); });
}

void SelectLanguageDialog::SetLanguage(Language language) {
	// Whatever isn't English is treated as Arabic, with index 0.
	const bool english = language == Language::English;
	GameSettings::Instance->SetLanguage(english ? 1 : 0, false);
	englishMark->SetActive(english);
	arabicMark->SetActive(!english);
	// The chosen language's button is locked, which leaves only the other to press.
	englishButton->SetInteractable(!english);
	arabicButton->SetInteractable(english);
}

void SelectLanguageDialog::ChangeLanguage(int index) {
	GameSettings::Instance->SetCurrentLanguage(index);
}

void SelectLanguageDialog::CloseDialog() {
	GameSettings::Instance->SaveData();
	// Listeners are called while the dialog still exists.
	onClose();
	Owner().Destroy();
}

}  // namespace game
