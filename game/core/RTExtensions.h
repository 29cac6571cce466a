#pragma once

#include "engine/base/Task.h"

namespace engine {
class RectTransform;
}

namespace game {

// The interface settles by itself at the end of each frame. These are for who wants to measure it right after that.
class RTExtensions {
public:
	static void ForceRebuild(engine::RectTransform* rect);
	static void ForceRebuildAndReactivateWithChildren(engine::RectTransform* rect);
	static engine::Task<> ForceRebuildAndReactivateWithChildrenAwaitable(engine::Ref<engine::RectTransform> rect);
};

}  // namespace game
