/*
 * Turns one finger's place into a direction, draws the handle there and sends the value to the
 * named control. A press claims the finger, drags go through Follow, and lifting or disabling ends
 * in ResetInput. What is sent is the plain input; snapping applies to Horizontal, Vertical and
 * Direction.
 */
#include "game/player/controls/Joystick.h"

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace game {

void Joystick::Started() {
	if (!Owner().GetInParents<engine::Canvas>()) engine::Log::Error("The Joystick is not placed inside a canvas");
}

void Joystick::PointerDown(const engine::PointerEvent& event) {
	if (finger_ >= 0) return;
	finger_ = event.finger;
	Land(event.place);
	Follow(event.place);
	onPointerDown();
}

void Joystick::Dragged(const engine::PointerEvent& event) {
	if (event.finger == finger_) Follow(event.place);
}

void Joystick::PointerUp(const engine::PointerEvent& event) {
	if (event.finger != finger_) return;
	// Listeners are told before the reset, so they still find the last direction.
	onPointerUp();
	ResetInput();
}

void Joystick::ResetInput() {
	finger_ = -1;
	input = glm::vec2(0);
	handle->SetAnchoredPosition(input);
	Send(input);
	Rest();
}

void Joystick::Follow(const glm::vec2& place) {
	const engine::Canvas* canvas = background->GetCanvas();
	if (!canvas) return;
	const glm::vec2 radius = background->Size() * 0.5f;
	// Both sides are in pixels: with a radius of 100 and a scale of 2, a thumb 100 pixels right of
	// the middle gives 0.5.
	input = (place - background->ToScreen(radius)) / (radius * canvas->ScaleFactor());
	if (axisOptions == AxisOptions::Horizontal) input.y = 0;
	if (axisOptions == AxisOptions::Vertical) input.x = 0;
	const float magnitude = glm::length(input);
	// Next to the middle there is no direction to divide out, so it counts as zero.
	HandleInput(magnitude, magnitude > 1e-5f ? input / magnitude : glm::vec2(0), radius);
	handle->SetAnchoredPosition(input * radius * handleRange);
	Send(input);
}

void Joystick::HandleInput(float magnitude, const glm::vec2& normalised, const glm::vec2&) {
	if (magnitude <= deadZone)
		input = glm::vec2(0);
	else if (magnitude > 1)
		input = normalised;
}

// The angle runs from 0 straight up to 180 straight down. For (0.3, 0.9) it is about 18 degrees,
// so across gives 0 and up gives 1.
float Joystick::Snapped(float value, bool across) const {
	if (value == 0) return 0;
	if (axisOptions == AxisOptions::Both) {
		// Too near to the other axis, it counts as none.
		const float fromUp = glm::degrees(std::atan2(std::abs(input.x), input.y));
		if (across ? fromUp < 22.5f || fromUp > 157.5f : fromUp > 67.5f && fromUp < 112.5f) return 0;
	}
	return value > 0 ? 1.f : -1.f;
}

}  // namespace game
