/*
 * Registers Tree as a component; its behaviour comes from InteractableProps.
 */
#include "game/world/props/Tree.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Tree);

}  // namespace game
