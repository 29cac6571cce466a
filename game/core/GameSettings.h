#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/GameSettingsData.h"

namespace game {

// Keeps the player's choices for this device, applies them, and tells those who care.
class GameSettings : public engine::Component {
public:
	static inline engine::Ref<GameSettings> Instance;
	static void CreateInstance();
	void Init();

	GameSettingsData SettingsData;
	void SaveData();

	void ChangeMusicSettings(bool useMusic, bool saveData);
	void ChangeSfxSettings(bool useSFX, bool saveData);
	void ChangeVibrationSettings(bool useVib, bool saveData);
	engine::Event<bool> OnMusicChanged;
	engine::Event<bool> OnSfxChanged;
	engine::Event<bool> OnVibChanged;

	void ChangeGraphicsSettings(GraphicsSettings graphicSettings, bool saveData);
	void ApplyGraphicsSettings();
	void NextQuality();
	void PreviousQuality();
	void SetQuality(GraphicsSettings quality) { ChangeGraphicsSettings(quality, true); }
	engine::Event<GraphicsSettings> OnGraphicsQualityChanged;

	// Languages go by their place in the list of locales; stepping through them saves nothing.
	Language GetCurrentLanguage() const { return SettingsData.currentLanguage; }
	void SetCurrentLanguage(int index);
	void NextLanguage();
	void PreviousLanguage();
	void SetLanguage(int index, bool saveData);
	void ChangeLangauge(int index, bool saveData);
	// After the texts have changed.
	engine::Event<> OnLanguageUpdated;

	engine::Task<> Preload();

private:
	void Destroyed() override;
	void ReadSettings();
	void SpeakAsTheDesktop();
	void FindSelectedLocale();
	void TellLanguage() { OnLanguageUpdated(); }

	int numberOfLangauges = 0;
	int currentSelected = 0;
	bool _isLocalizationLoaded = false;
};

}  // namespace game
