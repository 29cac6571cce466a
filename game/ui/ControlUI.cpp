/*
 * Switches its object on when the reported id equals ControlType, and off for any other.
 */
#include "game/ui/ControlUI.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(ControlUI);

void ControlUI::OnControlChanged(int id) {
	Owner().SetActive(id == ControlType);
}

}  // namespace game
