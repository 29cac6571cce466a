/*
 * Shows the version and leads on into the game, by scenes chosen from the onboarding phase, by a
 * fixed group, or by a fresh start with the save deleted.
 */
#include "game/ui/widgets/MainMenu.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "game/account/line/ApplicationVersion.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/SaveDataManager.h"
#include "game/core/LoadingManager.h"
#include "game/npc/mood/EntityEmoji.h"

namespace game {

REGISTER_COMPONENT(MainMenu);

void MainMenu::Created() {
	_versionText->SetText(fmt::format("v{}", ApplicationVersion));
}

void MainMenu::Enabled() {
	EntityEmoji::CleanPool();
}

// Whoever left in the middle of the first walk finds it again.
void MainMenu::LoadGame() {
	const auto& scenes = PlayFabLogin::GetScenesToLoad(PlayerData::Current().onBoardingPhase);
	// An empty MainScene means that the phase has no scenes of its own, so the usual levels are
	// loaded.
	if (scenes.MainScene.empty()) return Load(levelsToLoad);
	LevelLoading::LoadingManager::Instance().LoadScenes(scenes, LevelLoading::LoadingVisual::Icon);
}

void MainMenu::Load(const Group& scenes) {
	LevelLoading::LoadingManager::Instance().LoadScenes(*scenes, LevelLoading::LoadingVisual::Icon);
}

void MainMenu::ExitGame() {
	GameManager::Instance->ExitGame();
}

void MainMenu::LoadFLow() {
	// The data is deleted before the tutorial is switched on, which is optional, unlike UI.
	SaveDataManager::Instance->DeleteData();
	if (tutorialManager) tutorialManager->SetActive(true);
	UI->SetActive(false);
}

}  // namespace game
