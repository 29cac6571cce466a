/*
 * Compares the chosen id with its own ControlType; on a match it shows itself and becomes
 * UserControl's current one.
 */
#include "game/player/controls/ControlUI.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/controls/UserControl.h"

namespace game {

REGISTER_COMPONENT(ControlUI);

void ControlUI::OnControlChanged(int id) {
	Owner().SetActive(id == ControlType);
	if (id == ControlType) UserControl::CurrentUIControl = this;
}

}  // namespace game
