#include "game/npc/NpcRoleSpecific.h"

namespace game {

REGISTER_ASSET(NpcRoleSpecific);

}  // namespace game
