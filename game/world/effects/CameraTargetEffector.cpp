/*
 * Registers a component that has no fields or behaviour of its own.
 */
#include "game/world/effects/CameraTargetEffector.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(CameraTargetEffector);

}  // namespace game
