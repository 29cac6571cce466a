#pragma once

#include <memory>
#include <string>

#include "engine/scene/Component.h"

namespace engine {
class SceneLoad;
}

namespace game {

// Brings a scene of screens in beside the world.
class LoadUIScene : public engine::Component {
public:
	std::shared_ptr<engine::SceneLoad> OpenUIScene();

private:
	std::string UISceneName;
	BOOST_DESCRIBE_CLASS(LoadUIScene, (engine::Component), (OpenUIScene), (), (UISceneName))
};

}  // namespace game
