#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace game {

// Goes on to another scene after a while.
class LoadSceneUtility : public engine::Component {
public:
	void LoadScene();

protected:
	void Started() override { LoadScene(); }

private:
	engine::Routine LoadAfterWait();

	float waitTime = 0;  // seconds
	std::string sceneName;
	BOOST_DESCRIBE_CLASS(LoadSceneUtility, (engine::Component), (LoadScene), (), (waitTime, sceneName))
};

}  // namespace game
