/*
 * Loads UISceneName in Added mode and hands the SceneLoad to the caller, who can follow it.
 */
#include "game/ui/LoadUIScene.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"

namespace game {

REGISTER_COMPONENT(LoadUIScene);

std::shared_ptr<engine::SceneLoad> LoadUIScene::OpenUIScene() {
	return engine::Scenes::Get().Load(UISceneName, engine::Scenes::Mode::Added);
}

}  // namespace game
