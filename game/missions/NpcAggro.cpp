/*
 * Registers NpcAggro, whose only state is the flag canAttack.
 */
#include "game/missions/NpcAggro.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(NpcAggro);

}  // namespace game
