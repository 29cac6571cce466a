#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/ScenesGroup.h"

namespace engine {
class Label;
}

namespace game {

// What lies between two visits to the city. Developers find ways to their own scenes there.
class MainMenu : public engine::Component {
public:
	void LoadGame();
	void LoadGameRich() { LoadGame(); }
	void LoadNPCSceneGame() { Load(npcSceneTest); }
	void LoadPlaygroundScene() { Load(playGround); }
	// Begins like a newcomer, without the profile that was saved on this machine.
	void LoadFLow();
	void ExitGame();

protected:
	void Created() override;
	void Enabled() override;

private:
	using Group = engine::Asset<LevelLoading::ScenesGroup>;
	void Load(const Group& scenes);

	Group levelsToLoad;
	Group npcSceneTest;
	Group playGround;
	engine::Ref<engine::Label> _versionText;
	engine::Ref<engine::Object> tutorialManager;
	engine::Ref<engine::Object> UI;
	BOOST_DESCRIBE_CLASS(MainMenu, (engine::Component),
						 (LoadGame, LoadGameRich, LoadNPCSceneGame, LoadPlaygroundScene, LoadFLow, ExitGame), (),
						 (levelsToLoad, npcSceneTest, playGround, _versionText, tutorialManager, UI))
};

}  // namespace game
