/*
 * Registers the record as an asset; its contents are declared in the header.
 */
#include "game/npc/crowd/NpcRoleSpecific.h"

namespace game {

REGISTER_ASSET(NpcRoleSpecific);

}  // namespace game
