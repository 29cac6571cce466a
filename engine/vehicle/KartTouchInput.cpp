/*
 * Turns the first finger's distance from where it came down into steering and throttle for the
 * Kart.
 */
#include "engine/vehicle/KartTouchInput.h"

#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Kart.h"

namespace engine {

REGISTER_COMPONENT(KartTouchInput);

void KartTouchInput::Frame() {
	Kart* kart = Get<Kart>();
	if (!kart) return;
	const auto& fingers = Input::Current().Fingers();
	if (fingers.empty()) return kart->Drive(0, 0);
	// With a reach of 120, 60 pixels aside give half lock, and more than 60 back reverse the
	// throttle.
	const glm::vec2 drawn = (fingers.front().position - fingers.front().start) / std::max(reach_, 1.f);
	kart->Drive(glm::clamp(drawn.x, -1.f, 1.f), drawn.y < -0.5f ? -1.f : 1.f);
}

void KartTouchInput::Disabled() {
	if (Kart* kart = Get<Kart>()) kart->Drive(0, 0);
}

}  // namespace engine
