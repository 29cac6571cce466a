/*
 * Registers EventSlot, a component that holds data and no behaviour.
 */
#include "game/npc/crowd/EventSlot.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(EventSlot);

}  // namespace game
