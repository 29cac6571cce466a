/*
 * Loads sceneName after waitTime seconds, counted from the component's start or from a call of
 * LoadScene.
 */
#include "game/ui/LoadSceneUtility.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"

namespace game {

REGISTER_COMPONENT(LoadSceneUtility);

void LoadSceneUtility::LoadScene() {
	Run(LoadAfterWait());
}

engine::Routine LoadSceneUtility::LoadAfterWait() {
	co_await engine::Seconds(waitTime);
	engine::Scenes::Get().Load(sceneName);
}

}  // namespace game
