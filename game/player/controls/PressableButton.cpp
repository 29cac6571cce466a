/*
 * Counts a button as held from the finger's coming down until it lifts or the button is disabled,
 * and darkens its graphic meanwhile.
 */
#include "game/player/controls/PressableButton.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Graphic.h"

namespace game {

REGISTER_COMPONENT(PressableButton);

void PressableButton::PointerDown(const engine::PointerEvent&) {
	Hold(true);
	// Hold(false) leaves this set; only LateFrame or Disabled clears it.
	tapped_ = true;
	engine::Run(pressed_);
}

void PressableButton::PointerUp(const engine::PointerEvent&) {
	Hold(false);
}

void PressableButton::Hold(bool down) {
	held_ = down;
	if (auto* graphic = Get<engine::Graphic>())
		graphic->feel.tint = down ? engine::Colour{0.7f, 0.7f, 0.7f} : engine::Colour::White();
}

}  // namespace game
