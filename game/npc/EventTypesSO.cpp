#include "game/npc/EventTypesSO.h"

namespace game {

REGISTER_ASSET(EventTypesSO);

}  // namespace game
