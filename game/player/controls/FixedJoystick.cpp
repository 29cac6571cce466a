/*
 * Registers the stick, which takes all its behaviour from Joystick.
 */
#include "game/player/controls/FixedJoystick.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(FixedJoystick);

}  // namespace game
