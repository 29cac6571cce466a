/*
 * Registers the component; its colour changes are written in the header.
 */
#include "game/ui/widgets/TextUtility.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(TextUtility);

}  // namespace game
