#pragma once

#include "engine/base/Task.h"

namespace engine {
class RectTransform;
}

namespace game {

class RTExtensions {
public:
	// The interface settles by itself at the end of each frame. This is for who wants to measure it then.
	static engine::Task<> ForceRebuildAndReactivateWithChildrenAwaitable(engine::Ref<engine::RectTransform> rect);
};

}  // namespace game
