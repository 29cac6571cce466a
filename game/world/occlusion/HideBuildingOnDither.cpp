/*
 * Registers a marker without behaviour; ObjectDitherHandle looks for it on renderers.
 */
#include "game/world/occlusion/HideBuildingOnDither.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(HideBuildingOnDither);

}  // namespace game
