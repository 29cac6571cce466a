#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/GameSettingsData.h"

namespace engine {
class Template;
class Toggle;
}  // namespace engine

namespace game {

// The pause menu of the city: sound, language, graphics, and the ways out of the game.
class GameSettingsUI : public engine::Component {
public:
	void Initialize();

	void ExitMenu();
	engine::Event<> CloseMenu;

	void ToggleMusic(bool isOn);
	void ToggleSFX(bool isOn);
	void ToggleVibration(bool isOn);
	// A toggle that goes off leaves the choice to the one that goes on.
	void SetLanguage(int index, bool isOn);
	void NextLanguage();
	void PreviousLanguage();
	void SetQuality(GraphicsSettings graphicsSettings, bool isOn);

	void LoadMainMenu();
	void TermOfUses();
	void ContactSupport();
	void DeleteAccount();

protected:
	void Disabled() override;
	// The player stands still behind it.

private:
	void BindToggles();
	void ShowSettings();
	// On the net where there is one, else in the game itself.
	void OpenPage(const std::string& address, const std::string& heading, const std::string& text);

	engine::Ref<engine::Toggle> lowToggle;
	engine::Ref<engine::Toggle> mediumToggle;
	engine::Ref<engine::Toggle> highToggle;
	engine::Ref<engine::Toggle> musicToggle;
	engine::Ref<engine::Toggle> sfxToggle;
	engine::Ref<engine::Toggle> vibrationToggle;
	engine::Ref<engine::Toggle> arabicToggle;
	engine::Ref<engine::Toggle> englishToggle;
	engine::Asset<engine::Template> deleteAccountDialog;
	engine::Asset<engine::Template> page;
	bool isInitialize = false;

	BOOST_DESCRIBE_CLASS(GameSettingsUI, (engine::Component),
						 (ExitMenu, NextLanguage, PreviousLanguage, LoadMainMenu, TermOfUses, ContactSupport,
						  DeleteAccount),
						 (),
						 (lowToggle, mediumToggle, highToggle, musicToggle, sfxToggle, vibrationToggle, arabicToggle,
						  englishToggle, deleteAccountDialog, page))
};

}  // namespace game
