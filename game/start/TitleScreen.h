#pragma once

#include <memory>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/account/line/PlayFabLoginDetailsData.h"

namespace engine {
class Label;
}

namespace game {

class IPrepare;
class LoadLevelBarUI;
class SelectLanguageDialog;

// The first thing a player sees. It asks for a language when none was chosen yet, waits for a tap after an account was
// deleted, and has the player signed in. Its bar tells how far the game has come, until the game's scenes take over.
class TitleScreen : public engine::Component {
public:
	TitleScreen();
	~TitleScreen() override;

	// --- the start, step by step
	void GameStartFlow();
	void EnterGame();
	void SelectLangaugeDialog();
	void HandlePlayFabLogin();

private:
	void Created() override;
	void Enabled() override;
	void Started() override;
	void Frame() override;
	void Disabled() override;

	engine::Routine OpeningSequence();
	void OnLoginFinished();
	void PrepareLoadingScreen();
	void Follow(std::unique_ptr<IPrepare> progress);

	int sceneIndex = -1;
	engine::Asset<LevelLoading::ScenesGroup> levelsToLoad;
	// How newcomers begin. Without one they begin like everybody else.
	engine::Asset<LevelLoading::ScenesGroup> onBoardingScenes;
	GameType gameType = GameType::OnBoarding;
	engine::Ref<engine::Object> canvas;
	engine::Ref<engine::Object> tune;  // goes on until the city has music of its own
	engine::Asset<engine::Template> selectLanguageDialog;
	engine::Ref<LoadLevelBarUI> levelLoadingBar;
	engine::Ref<engine::Object> loadingBar;  // with its text
	engine::Ref<engine::Label> gameVersion;
	engine::Ref<engine::Object> _enterGameMessege;
	engine::Ref<engine::Object> _logo;
	bool _lookForInput = false;
	std::unique_ptr<IPrepare> followed_;

	BOOST_DESCRIBE_CLASS(TitleScreen, (engine::Component), (), (),
						 (levelsToLoad, onBoardingScenes, gameType, canvas, tune, selectLanguageDialog, levelLoadingBar,
						  loadingBar, gameVersion, _enterGameMessege, _logo))
};

}  // namespace game
