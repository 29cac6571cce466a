#pragma once

#include "engine/scene/Scenes.h"

namespace game {

class TaskExtentions {
public:
	// What to wait for until the engine is done with it.
	static engine::Task<> GetAwaiter(const std::shared_ptr<engine::SceneLoad>& operation) { return operation->Done(); }
};

}  // namespace game
