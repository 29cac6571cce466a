/*
 * Registers NavArea as a component; nothing more is defined here.
 */
#include "engine/navigation/NavArea.h"

#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(NavArea);

}  // namespace engine
