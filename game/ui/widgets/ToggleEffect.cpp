/*
 * Plays the common click sound through UIMaster at a pointer click, unless AddClickSound is off.
 */
#include "game/ui/widgets/ToggleEffect.h"

#include "engine/scene/ClassInfo.h"
#include "game/ui/UIMaster.h"

namespace game {

REGISTER_COMPONENT(ToggleEffect);

void ToggleEffect::PointerClick(const engine::PointerEvent&) {
	if (AddClickSound) UIMaster::Instance().PlayClickSound();
}

}  // namespace game
