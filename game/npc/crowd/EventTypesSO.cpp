#include "game/npc/crowd/EventTypesSO.h"

namespace game {

REGISTER_ASSET(EventTypesSO);

}  // namespace game
