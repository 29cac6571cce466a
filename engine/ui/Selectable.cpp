/*
 * Turns the held, hovered and locked states into values from 0 to 1 that move a step each frame,
 * and hands them to the object's Graphic. The pointer handlers only set flags; Frame does the
 * showing.
 */
#include "engine/ui/Selectable.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Theme.h"

namespace engine {

bool Selectable::IsInteractable() const {
	return interactable && IsActive() && Interface::IsInteractable(Owner());
}

void Selectable::PointerDown(const PointerEvent&) {
	held_ = IsInteractable();
}

void Selectable::PointerUp(const PointerEvent&) {
	held_ = false;
}

void Selectable::Disabled() {
	// Clears flags and motion together, so it doesn't come back still looking pressed or hovered.
	held_ = hovered_ = false;
	pressed_ = lit_ = 0;
}

void Selectable::Frame() {
	Graphic* graphic = Get<Graphic>();
	if (!graphic) return;
	const ControlLook& look = Theme::Current().Controls();
	const bool open = IsInteractable();
	// With 0.08 seconds and a frame of 0.016, a step is 0.2 and the change takes five frames. Zero
	// seconds change it at once.
	const float step = look.seconds > 0 ? Clock::RealDelta() / look.seconds : 1;
	const auto approach = [&](float& value, bool on) { value = std::clamp(value + (on ? step : -step), 0.0f, 1.0f); };
	approach(pressed_, held_ && open);
	approach(lit_, hovered_ && open);
	if (locked_ < 0) locked_ = open ? 0 : 1;  // as it is at first, without motion
	approach(locked_, !open);

	graphic->feel.pressed = pressed_;
	graphic->feel.grey = locked_;
	graphic->feel.tint =
		Mix(Mix(Mix(Colour::White(), look.hovered, lit_), look.pressed, pressed_), look.disabled, locked_);
}

}  // namespace engine
