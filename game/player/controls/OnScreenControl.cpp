/*
 * Passes a value to the input under the control's path, marked as coming from the screen.
 */
#include "game/player/controls/OnScreenControl.h"

#include "engine/input/Input.h"

namespace game {

void OnScreenControl::Send(const glm::vec2& value) const {
	engine::Input::Current().Set(engine::Control(m_ControlPath), value, engine::Input::OnScreen);
}

}  // namespace game
