/*
 * Makes DeveloperOnly known to the engine as a component.
 */
#include "game/core/developer/DeveloperOnly.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(DeveloperOnly);

}  // namespace game
