/*
 * Connects the toggles of the settings menu with GameSettings, in both directions. Initialize
 * binds the handlers and then fills the toggles from the current settings; from then on a toggle's
 * event carries the player's choice into GameSettings. Music, effects and vibration pass on both
 * states, while language and graphics react only to the toggle that goes on. Saving is left to
 * Disabled, which runs when the menu is switched off.
 */
#include "game/ui/GameSettingsUI.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Toggle.h"
#include "engine/window/Browser.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/PlatformServices.h"
#include "game/core/GameSettings.h"
#include "game/ui/popups/ReadingPage.h"

namespace game {

REGISTER_COMPONENT(GameSettingsUI);

// To be called once, since each call adds the handlers anew. They are bound before the toggles are
// filled, so a change reported while filling already reaches GameSettings.
void GameSettingsUI::Initialize() {
	BindToggles();
	ShowSettings();
	// Changes the default for tweens in general, not just for those of this menu.
	engine::Tween::SetRealTimeByDefault(true);  // the menu stops the game's time
	isInitialize = true;
}

void GameSettingsUI::BindToggles() {
	musicToggle->OnChanged.Add(this, &GameSettingsUI::ToggleMusic);
	sfxToggle->OnChanged.Add(this, &GameSettingsUI::ToggleSFX);
	vibrationToggle->OnChanged.Add(this, &GameSettingsUI::ToggleVibration);
	// Index 0 stands for Arabic and 1 for English, here as in ShowSettings.
	arabicToggle->OnChanged.Add(this, [this](bool isOn) { SetLanguage(0, isOn); });
	englishToggle->OnChanged.Add(this, [this](bool isOn) { SetLanguage(1, isOn); });
	lowToggle->OnChanged.Add(this, [this](bool isOn) { SetQuality(GraphicsSettings::Low, isOn); });
	mediumToggle->OnChanged.Add(this, [this](bool isOn) { SetQuality(GraphicsSettings::Medium, isOn); });
	highToggle->OnChanged.Add(this, [this](bool isOn) { SetQuality(GraphicsSettings::High, isOn); });
}

void GameSettingsUI::ShowSettings() {
	// A copy, so that the switch below still sees the quality as it was, whatever the handlers
	// change in the meantime.
	const GameSettingsData settings = GameSettings::Instance->SettingsData;
	musicToggle->SetOn(settings.useMusic);
	sfxToggle->SetOn(settings.useSfx);
	vibrationToggle->SetOn(settings.vibration);

	// The language is taken from the localization, not from the settings; every code other than
	// "ar" counts as English.
	const bool arabic = engine::Localization::Get().Selected().code == "ar";
	GameSettings::Instance->SetCurrentLanguage(arabic ? 0 : 1);
	(arabic ? arabicToggle : englishToggle)->SetOn(true);

	switch (settings.graphicsSettings) {
		case GraphicsSettings::Low: lowToggle->SetOn(true); break;
		case GraphicsSettings::Medium: mediumToggle->SetOn(true); break;
		case GraphicsSettings::High: highToggle->SetOn(true); break;
	}
}

// The language is chosen here too, and nobody else keeps it.
void GameSettingsUI::Disabled() {
	// Before Initialize the toggles have not been bound or filled, so there is nothing of this
	// menu to save.
	if (isInitialize && GameSettings::Instance) GameSettings::Instance->SaveData();
}

void GameSettingsUI::ExitMenu() {
	// Switched off first, so that whoever listens to CloseMenu finds the menu already inactive.
	Owner().SetActive(false);
	CloseMenu();
}

void GameSettingsUI::ToggleMusic(bool isOn) {
	GameSettings::Instance->ChangeMusicSettings(isOn, true);
}

void GameSettingsUI::ToggleSFX(bool isOn) {
	GameSettings::Instance->ChangeSfxSettings(isOn, true);
}

void GameSettingsUI::ToggleVibration(bool isOn) {
	GameSettings::Instance->ChangeVibrationSettings(isOn, true);
}

void GameSettingsUI::SetLanguage(int index, bool isOn) {
	if (isOn) GameSettings::Instance->SetLanguage(index, false);
}

void GameSettingsUI::NextLanguage() {
	GameSettings::Instance->NextLanguage();
}

void GameSettingsUI::PreviousLanguage() {
	GameSettings::Instance->PreviousLanguage();
}

void GameSettingsUI::SetQuality(GraphicsSettings graphicsSettings, bool isOn) {
	// Going from Low to High may report Low off and High on, in either order; only High on sets
	// anything.
	if (isOn) GameSettings::Instance->SetQuality(graphicsSettings);
}

void GameSettingsUI::LoadMainMenu() {
	GameManager::Instance->GoToMainMenu();
}

void GameSettingsUI::TermOfUses() {
	OpenPage(PlatformServices::Current().settings.pages.terms, "TermsOfUse", "TermsOfUseText");
}

void GameSettingsUI::ContactSupport() {
	OpenPage(PlatformServices::Current().settings.pages.support, "Support", "SupportText");
}

void GameSettingsUI::OpenPage(const std::string& address, const std::string& heading, const std::string& text) {
	// With an address the method ends here, and heading and text go unused.
	if (!address.empty()) return engine::Browser::Open(address);
	page->Spawn<ReadingPage>(&Owner()).Show(heading, text);
}

void GameSettingsUI::DeleteAccount() {
	// Only opens the dialog; nothing is deleted by this call itself.
	deleteAccountDialog->Spawn(&Owner());
}

}  // namespace game
