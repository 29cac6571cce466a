#include "game/npc/NpcData.h"

namespace game {

REGISTER_ASSET(NpcData);

}  // namespace game
