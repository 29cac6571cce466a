/*
 * Has its own rectangle and the children rebuilt on being enabled, so no caller needs to ask.
 */
#include "game/ui/tabs/LayoutFix.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/core/RTExtensions.h"

namespace game {

REGISTER_COMPONENT(LayoutFix);

void LayoutFix::Enabled() {
	RTExtensions::ForceRebuildAndReactivateWithChildren(Get<engine::RectTransform>());
}

}  // namespace game
