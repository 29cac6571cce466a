/*
 * Registers Banana as a component; it adds data to ThrowableSlippery, no behaviour.
 */
#include "game/player/things/Banana.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Banana);

}  // namespace game
