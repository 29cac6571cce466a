#include "game/core/RTExtensions.h"

#include "engine/ui/RectTransform.h"

namespace game {

engine::Task<> RTExtensions::ForceRebuildAndReactivateWithChildrenAwaitable(engine::Ref<engine::RectTransform> rect) {
	co_await engine::NextFrame();
	if (rect) rect->Rebuild();
}

}  // namespace game
