/*
 * Covers what the game keeps on disk and how it moves between scenes. The storage tests write,
 * damage or remove data and then read it back, so each expectation depends on the saves before it.
 * The settings tests start the settings object anew to see what survives. The loading tests
 * register tiny scenes and let simulated time pass, checking which of them stand at which moment.
 */
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/scene/Scenes.h"
#include "engine/text/Localization.h"
#include "game/account/store/StoredCatalogue.h"
#include "game/core/GameSettings.h"
#include "game/core/LoadingManager.h"
#include "game/core/LocalDataManager.h"
#include "tests/game/core/CoreFixture.h"

using namespace game;

TEST(LocalFiles, SurviveABrokenSave) {
	TestFolder folder;
	using Names = std::vector<std::string>;
	const LocalDataManager<Names> files("Cat", "", true);
	const auto file = folder.Path() / "Cat";
	EXPECT_TRUE(files.Load().empty());
	EXPECT_TRUE(files.Save({"قبعة", "a name that is longer than the key"}));
	// The first save has no predecessor, so no backup may appear. The second one moves the two
	// Arabic and English names into the .bak file, where the rest of the test finds them.
	EXPECT_FALSE(std::filesystem::exists(file.string() + ".bak"));
	EXPECT_TRUE(files.Save({"Hat 🎩"}));
	EXPECT_EQ(files.Load(), Names{"Hat 🎩"});
	// The text must not be readable in the file as it was given.
	EXPECT_EQ(engine::Files::Read(file)->find("Hat"), std::string::npos);

	// Three kinds of damage follow: a file that can't be parsed, an empty one and a missing one.
	// Each has to lead to the backup, and loading must not overwrite that backup on the way.
	engine::Files::Write(file, "half a fi");
	engine::Log::Recorder log;
	EXPECT_EQ(files.Load().at(0), "قبعة");
	EXPECT_TRUE(log.Has("[LocalDataManager] Failed to load data from "));
	EXPECT_TRUE(log.Has("[LocalDataManager] Main save file corrupted. Attempting to load backup for Cat"));
	engine::Files::Write(file, "");
	EXPECT_EQ(files.Load().at(0), "قبعة");
	std::filesystem::remove(file);
	EXPECT_EQ(files.Load().size(), 2u);

	// A directory under the temporary name blocks the write, and Save has to report this by its
	// result instead of throwing.
	std::filesystem::create_directory(file.string() + ".tmp");
	EXPECT_FALSE(files.Save({"New"}));
}

TEST(Catalogue, IsFetchedAgainUnlessItsVersionsAreTheSame) {
	TestFolder folder;
	// A name that was never stored counts as changed. After version 3 is stored for V, just that
	// pair is unchanged: another number or another name means fetching again.
	EXPECT_TRUE(StoredCatalogue::CheckIfCatalogChange("V", 3));
	StoredCatalogue::SetCatalougVersion("V", 3);
	EXPECT_FALSE(StoredCatalogue::CheckIfCatalogChange("V", 3));
	EXPECT_TRUE(StoredCatalogue::CheckIfCatalogChange("V", 4));
	EXPECT_TRUE(StoredCatalogue::CheckIfCatalogChange("W", 3));
}

class SettingsTest : public testing::Test {
protected:
	// Calling this a second time within a test stands for the next start of the game: Init() reads
	// what the earlier instance has stored.
	GameSettings& Start() {
		GameSettings::CreateInstance();
		GameSettings::Instance->Init();
		return *GameSettings::Instance;
	}
	static std::string Stored() { return engine::StoredSettings::GetText("GameSettingsData"); }
	// The selected language is shared by the whole process, so a test that chose Arabic must not
	// leave it to the next one.
	~SettingsTest() override { engine::Localization::Get().Select(1); }
	TestFolder folder;
	engine::World world;
};

TEST_F(SettingsTest, AreThereAtTheNextStart) {
	constexpr const char* Usual =
		R"({"LanguageIndex":-1,"graphicsSettings":0,"currentLanguage":0,"useMusic":true,"useSfx":true,"vibration":true})";
	GameSettings& first = Start();
	EXPECT_EQ(Stored(), Usual);
	bool music = true;
	first.OnMusicChanged.Add(&first, [&](bool on) { music = on; });
	// The second argument decides about storing. With false the listener hears of the change, but
	// the stored text stays as it was.
	first.ChangeMusicSettings(false, false);
	EXPECT_FALSE(music);
	EXPECT_EQ(Stored(), Usual);
	first.PreviousQuality();
	EXPECT_EQ(first.SettingsData.graphicsSettings, GraphicsSettings::High);

	// Whoever hears of the language finds it changed.
	Language heard = Language::English;
	first.OnLanguageUpdated.Add(&first, [&] { heard = first.GetCurrentLanguage(); });
	first.NextLanguage();
	EXPECT_EQ(heard, Language::Arabic);
	first.ChangeSfxSettings(false, true);
	EXPECT_NE(Stored().find(R"("useSfx":false)"), std::string::npos);
	// Now the music setting that was changed without storing is written too, which the last
	// expectation relies on.
	first.SaveData();
	first.Owner().Destroy();
	// Undoes the Arabic selection, so that the new instance has to select it again by itself.
	engine::Localization::Get().Select(1);

	EXPECT_EQ(Start().GetCurrentLanguage(), Language::Arabic);
	EXPECT_TRUE(engine::Localization::Get().ReadsFromRight());
	EXPECT_FALSE(GameSettings::Instance->SettingsData.useMusic);
}

TEST_F(SettingsTest, BeginInTheDesktopsLanguage) {
	setenv("LANG", "ar_EG.UTF-8", 1);
	const Language offered = Start().GetCurrentLanguage();
	// Set back before the checks, since the environment belongs to the process and outlives this
	// test.
	setenv("LANG", "en", 1);
	EXPECT_EQ(offered, Language::Arabic);
	EXPECT_TRUE(engine::Localization::Get().ReadsFromRight());
}

TEST_F(SettingsTest, ThatAreDamagedCostOnlyThemselves) {
	engine::StoredSettings::SetText("GameSettingsData", "{\"useMusic\":");
	EXPECT_TRUE(Start().SettingsData.useMusic);
	// Text that can't be parsed gives the usual values, but in valid text a missing field is read
	// as false: useSfx is off here although it is usually on.
	engine::StoredSettings::SetText("GameSettingsData", "{\"useMusic\":true}");
	EXPECT_FALSE(Start().SettingsData.useSfx);
}

class LoadingTest : public CoreFixture {
protected:
	LoadingTest() {
		// Every scene gets a single root object with the scene's own name, so Stands() can tell
		// from the object whether the scene is loaded.
		for (const char* name : {"LoadingScene", "TestTitle", "TestCity", "TestTraffic", "TestShops"})
			engine::Content::Put("scene", name, {{"roots", engine::Json::array({{{"name", name}}})}});
		scenes.Load("TestTitle");
		Pass(0.1);
	}
	bool Stands(const char* name) { return world.FindObject(name); }
	engine::Scenes& scenes = engine::Scenes::Get();
	LevelLoading::LoadingManager& loader = LevelLoading::LoadingManager::Instance();
	const LevelLoading::ScenesGroup city{"TestCity", {"TestTraffic", "TestShops"}};
};

TEST_F(LoadingTest, AGroupComesInBehindTheLoadingScene) {
	int finished = 0;
	loader.OnFinishedLoading.Add(&loader, [&] { ++finished; });
	loader.LoadScenes(city, LevelLoading::LoadingVisual::Icon);
	engine::Log::Recorder log;
	// A second request during a load is dropped with a log entry, and the visual of the first one
	// stays.
	loader.LoadScenes({"TestTitle", {}}, LevelLoading::LoadingVisual::None);
	EXPECT_TRUE(log.Has("Already loading a level"));
	EXPECT_EQ(loader.CurrentLoadingVisusls(), LevelLoading::LoadingVisual::Icon);
	// After half a second the loading scene has replaced the title, but the progress is still
	// below 0.82 and the city isn't there yet. At two seconds the whole group stands behind the
	// loading scene, and listeners are told once that scene is gone.
	Pass(0.5);
	EXPECT_TRUE(Stands("LoadingScene"));
	EXPECT_FALSE(Stands("TestTitle"));
	EXPECT_GT(loader.CurrentProgress(), 0);
	EXPECT_LT(loader.CurrentProgress(), 0.82f);
	EXPECT_FALSE(Stands("TestCity"));
	Pass(1.5);
	EXPECT_EQ(scenes.ActiveName(), "TestCity");
	EXPECT_TRUE(Stands("TestTraffic") && Stands("TestShops") && Stands("LoadingScene"));
	EXPECT_EQ(finished, 0);
	Pass(3);
	EXPECT_EQ(finished, 1);
	EXPECT_FALSE(Stands("LoadingScene"));
	EXPECT_FALSE(loader.IsLoading());
	EXPECT_EQ(loader.CurrentProgress(), 0);
}

TEST_F(LoadingTest, ASilentLoadLeavesTheSceneOnScreenToItsCaller) {
	int early = 0;
	int finished = 0;
	loader.OnFinishedLoading.Add(&loader, [&] { ++early; });
	// A background load answers through its own callback and leaves OnFinishedLoading silent. The
	// title is not unloaded either, so both scenes stand at the end.
	loader.LoadSceneInBackground({"TestCity", {}}, &loader, [&] { ++finished; });
	Pass(4);
	EXPECT_EQ(finished, 1);
	EXPECT_EQ(early, 0);
	EXPECT_TRUE(Stands("TestTitle") && Stands("TestCity"));
	EXPECT_FALSE(Stands("LoadingScene"));
}
