/*
 * Moves the background to the thumb on landing, drags it along beyond the threshold, and puts it
 * back hidden at rest.
 */
#include "game/player/controls/DynamicJoystick.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(DynamicJoystick);

void DynamicJoystick::Started() {
	Joystick::Started();
	initialPosition = background->AnchoredPosition();
	ShowBackground(false);
}

void DynamicJoystick::Land(const glm::vec2& place) {
	background->SetScreenPosition(place);
}

void DynamicJoystick::HandleInput(float magnitude, const glm::vec2& normalised, const glm::vec2& radius) {
	// With a threshold of 1 and a magnitude of 1.5 it moves by half a radius, which leaves the
	// thumb on the rim.
	if (magnitude > moveThreshold) {
		background->SetAnchoredPosition(background->AnchoredPosition() +
										normalised * (magnitude - moveThreshold) * radius);
	}
	// The direction has a length of 0 or 1, so this tells the middle from anywhere else.
	ShowBackground(glm::dot(normalised, normalised) > backgroundShowThreshold);
	Joystick::HandleInput(magnitude, normalised, radius);
}

void DynamicJoystick::Rest() {
	if (!initialPosition) return;  // not started yet
	background->SetAnchoredPosition(*initialPosition);
	ShowBackground(false);
}

void DynamicJoystick::ShowBackground(bool on) {
	for (const auto& graphic : backgroundGraphics) graphic->SetEnabled(on);
}

}  // namespace game
