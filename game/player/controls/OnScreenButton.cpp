/*
 * Sends 1 to its control on a press and 0 on release, and darkens its graphic meanwhile.
 */
#include "game/player/controls/OnScreenButton.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Selectable.h"

namespace game {

REGISTER_COMPONENT(OnScreenButton);

void OnScreenButton::PointerDown(const engine::PointerEvent&) {
	// A button that takes over ignores presses just after it appears, as they may be meant for the
	// one before.
	const bool isAccident = takesOver && engine::Clock::RealNow() - shownAt_ < engine::Selectable::Accident;
	if (!isAccident) Press(true);
}

void OnScreenButton::PointerUp(const engine::PointerEvent&) {
	Press(false);
}

void OnScreenButton::Enabled() {
	shownAt_ = engine::Clock::RealNow();
}

void OnScreenButton::Disabled() {
	// Hidden under a finger, it would otherwise leave its control held down.
	if (m_IsPressed) Press(false);
}

void OnScreenButton::Press(bool down) {
	m_IsPressed = down;
	Send({down ? 1 : 0, 0});
	if (auto* graphic = Get<engine::Graphic>())
		graphic->feel.tint = down ? engine::Colour{0.7f, 0.7f, 0.7f} : engine::Colour::White();
}

}  // namespace game
