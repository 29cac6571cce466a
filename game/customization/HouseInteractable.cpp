/*
 * Registers HouseInteractable as a component and holds no other code.
 */
#include "game/customization/HouseInteractable.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(HouseInteractable);

}  // namespace game
