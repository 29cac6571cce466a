/*
 * Registers the component by which AimAssist recognises what it may pick.
 */
#include "game/player/ThrowTarget.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(ThrowTarget);

}  // namespace game
