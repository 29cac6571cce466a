/*
 * Registers the component, whose data and getter are in the header.
 */
#include "game/npc/HouseInteractable.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(HouseInteractable);

}  // namespace game
