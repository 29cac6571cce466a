/*
 * Holds the player's settings in SettingsData, reads them from the device as JSON at the start and
 * writes them back on request. Each Change method follows one path: put the value into
 * SettingsData, apply it or tell the listeners, then save if asked. CreateInstance comes first,
 * then Init, which reads the stored record before applying any of it. Language is tracked twice:
 * SettingsData holds the choice, while currentSelected is the place from which stepping goes on.
 */
#include "game/core/GameSettings.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/render/Renderer.h"
#include "engine/scene/World.h"
#include "engine/text/Localization.h"
#include "engine/window/Country.h"
#include "engine/window/Window.h"

namespace game {
namespace {

// The whole record is stored under this one key; with another name the saved choices would not be
// found and the defaults would return.
constexpr const char* DataKey = "GameSettingsData";
// 3 at present, for Low, Medium and High; both the wrap-around and the range check rest on it.
constexpr int QualityLevels = static_cast<int>(engine::EnumValues<GraphicsSettings>().size());

engine::Localization& Texts() {
	return engine::Localization::Get();
}

}  // namespace

// Kept across scenes because the settings and their listeners must outlast the scene in which they
// were made.
void GameSettings::CreateInstance() {
	engine::Object& object = engine::World::Current().Create("GameSettings");
	object.KeepAcrossScenes();
	Instance = &object.Add<GameSettings>();
}

// The values were just read, so they are applied with saveData false. ChangeLangauge is called
// here and not SetLanguage, which would return at once because numberOfLangauges is still 0.
void GameSettings::Init() {
	engine::Window::KeepAwake(true);
	ReadSettings();
	if (SettingsData.LanguageIndex >= 0)
		ChangeLangauge(SettingsData.LanguageIndex, false);
	else
		SpeakAsTheDesktop();
	// Comes after the language is picked, so that currentSelected takes the final choice.
	FindSelectedLocale();
	ChangeGraphicsSettings(SettingsData.graphicsSettings, false);
	ChangeMusicSettings(SettingsData.useMusic, false);
	ChangeSfxSettings(SettingsData.useSfx, false);
}

void GameSettings::Destroyed() {
	engine::Window::KeepAwake(false);
}

// Until the player has chosen.
void GameSettings::SpeakAsTheDesktop() {
	const auto& locales = Texts().Locales();
	const auto spoken = std::ranges::find(locales, engine::DeviceLanguage(), &engine::Locale::code);
	// A device language that the game lacks changes nothing. LanguageIndex stays -1 in either
	// case, so the device is asked again at the next start until a choice is saved.
	if (spoken == locales.end()) return;
	const auto index = static_cast<int>(spoken - locales.begin());
	SetCurrentLanguage(index);
	Texts().Select(index);
}

// Nothing stored and unreadable text end alike: the defaults are put in place and saved, so the
// next start finds a readable record.
void GameSettings::ReadSettings() {
	const std::string stored = engine::StoredSettings::GetText(DataKey);
	try {
		if (!stored.empty()) {
			SettingsData = engine::ParseJson<GameSettingsData>(stored, {.zeroMissing = true});
			return;
		}
	} catch (const std::exception& error) {
		engine::Log::Error("The stored settings can't be read, so the usual ones take their place: {}", error.what());
	}
	SettingsData = {};
	SaveData();
}

// Writes the whole record, so an earlier change made with saveData false is stored along with the
// next one that saves.
void GameSettings::SaveData() {
	engine::StoredSettings::SetText(DataKey, engine::ToJsonText(SettingsData));
}

void GameSettings::ChangeMusicSettings(bool useMusic, bool saveData) {
	SettingsData.useMusic = useMusic;
	OnMusicChanged(useMusic);
	if (saveData) SaveData();
}

void GameSettings::ChangeSfxSettings(bool useSFX, bool saveData) {
	SettingsData.useSfx = useSFX;
	OnSfxChanged(useSFX);
	if (saveData) SaveData();
}

void GameSettings::ChangeVibrationSettings(bool useVib, bool saveData) {
	SettingsData.vibration = useVib;
	OnVibChanged(useVib);
	if (saveData) SaveData();
}

void GameSettings::ChangeGraphicsSettings(GraphicsSettings graphicSettings, bool saveData) {
	SettingsData.graphicsSettings = graphicSettings;
	ApplyGraphicsSettings();
	OnGraphicsQualityChanged(graphicSettings);
	if (saveData) SaveData();
}

void GameSettings::ApplyGraphicsSettings() {
	const int level = static_cast<int>(SettingsData.graphicsSettings);
	// A level outside 0 to 2 leaves the renderer as it is. The cast below goes by number, so both
	// enums must list their levels in the same order.
	if (level < 0 || level >= QualityLevels) return;
	engine::World::Current().Use<engine::Renderer>().SetQuality(static_cast<engine::Renderer::Quality>(level));
}

// Wraps at the end: from High, (2 + 1) % 3 is 0, which is Low. SetQuality also saves.
void GameSettings::NextQuality() {
	const int level = static_cast<int>(SettingsData.graphicsSettings);
	SetQuality(static_cast<GraphicsSettings>((level + 1) % QualityLevels));
}

void GameSettings::PreviousQuality() {
	const int level = static_cast<int>(SettingsData.graphicsSettings);
	// Adding QualityLevels first keeps the remainder from going negative: from Low, (0 + 3 - 1) %
	// 3 is 2, which is High.
	SetQuality(static_cast<GraphicsSettings>((level + QualityLevels - 1) % QualityLevels));
}

void GameSettings::FindSelectedLocale() {
	numberOfLangauges = static_cast<int>(Texts().Locales().size());
	currentSelected = Texts().SelectedIndex();
	if (numberOfLangauges > 0) engine::Log::Info("{}", Texts().Selected().name);
	Texts().OnChanged.Add(this, &GameSettings::TellLanguage);
}

// The list of locales and the Language enum run in opposite orders, so the index can't simply be
// cast. Any other index leaves the language as it was.
void GameSettings::SetCurrentLanguage(int index) {
	if (index == 0) SettingsData.currentLanguage = Language::Arabic;
	if (index == 1) SettingsData.currentLanguage = Language::English;
}

void GameSettings::NextLanguage() {
	SetLanguage(currentSelected + 1, false);
}

void GameSettings::PreviousLanguage() {
	// Adding the count avoids a negative index: with 2 languages, going back from 0 gives 1, and
	// from 1 gives 2, which SetLanguage wraps to 0.
	SetLanguage(currentSelected + numberOfLangauges - 1, false);
}

void GameSettings::SetLanguage(int index, bool saveData) {
	// Without this, an empty list would mean a remainder by zero below.
	if (numberOfLangauges == 0) return;
	currentSelected = index % numberOfLangauges;
	ChangeLangauge(currentSelected, saveData);
}

void GameSettings::ChangeLangauge(int index, bool saveData) {
	SettingsData.LanguageIndex = index;
	SetCurrentLanguage(index);
	Texts().Select(index);  // last: whoever hears of it asks for the language
	if (saveData) SaveData();
}

engine::Task<> GameSettings::Preload() {
	co_await engine::RealSeconds(0.5);  // texts are there from the start; screens need a moment to take them
	_isLocalizationLoaded = true;
}

}  // namespace game
