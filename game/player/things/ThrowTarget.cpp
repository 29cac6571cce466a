/*
 * Registers a component without data or behaviour, which just marks its object.
 */
#include "game/player/things/ThrowTarget.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(ThrowTarget);

}  // namespace game
