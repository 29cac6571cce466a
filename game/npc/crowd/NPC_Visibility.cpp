/*
 * Only registers the component, whose few methods are defined inline.
 */
#include "game/npc/crowd/NPC_Visibility.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(NPC_Visibility);

}  // namespace game
