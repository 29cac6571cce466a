#include "game/ui/widgets/MainMenu.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "game/backend/ApplicationVersion.h"
#include "game/core/LoadingManager.h"
#include "game/npc/EntityEmoji.h"

namespace game {

REGISTER_COMPONENT(MainMenu);

void MainMenu::Created() {
	EntityEmoji::CleanPool();
	_versionText->SetText(fmt::format("v{}", ApplicationVersion));
}

void MainMenu::LoadGame() {
	LevelLoading::LoadingManager::Instance().LoadScenes(*levelsToLoad, LevelLoading::LoadingVisual::Icon);
}

}  // namespace game
