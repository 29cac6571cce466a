/*
 * Rebuilds a rectangle one frame after the request; the plain calls return without waiting for it,
 * the awaitable one can be waited for.
 */
#include "game/core/RTExtensions.h"

#include "engine/ui/RectTransform.h"

namespace game {

// A rectangle takes all below it along.
void RTExtensions::ForceRebuild(engine::RectTransform* rect) {
	ForceRebuildAndReactivateWithChildrenAwaitable(rect);
}

void RTExtensions::ForceRebuildAndReactivateWithChildren(engine::RectTransform* rect) {
	ForceRebuild(rect);
}

engine::Task<> RTExtensions::ForceRebuildAndReactivateWithChildrenAwaitable(engine::Ref<engine::RectTransform> rect) {
	co_await engine::NextFrame();
	// The rectangle may be gone by now.
	if (rect) rect->Rebuild();
}

}  // namespace game
