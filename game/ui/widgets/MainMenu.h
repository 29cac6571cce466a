#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "game/core/ScenesGroup.h"

namespace engine {
class Label;
}

namespace game {

// What lies between two visits to the city.
class MainMenu : public engine::Component {
public:
	void LoadGame();

protected:
	void Created() override;

private:
	engine::Asset<LevelLoading::ScenesGroup> levelsToLoad;
	engine::Ref<engine::Label> _versionText;
	BOOST_DESCRIBE_CLASS(MainMenu, (engine::Component), (LoadGame), (), (levelsToLoad, _versionText))
};

}  // namespace game
