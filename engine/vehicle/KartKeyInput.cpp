/*
 * Reads keys and the gamepad each frame and passes them to the Kart on the same object, if there
 * is one.
 */
#include "engine/vehicle/KartKeyInput.h"

#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Kart.h"

namespace engine {

REGISTER_COMPONENT(KartKeyInput);

void KartKeyInput::Frame() {
	const Input& input = Input::Current();
	const auto held = [&](std::string_view one, std::string_view other) {
		return input.IsPressed(one) || input.IsPressed(other) ? 1.f : 0.f;
	};
	const glm::vec2 stick = input.Value(Control("<Gamepad>/leftStick"));
	const float right = held("<Keyboard>/rightArrow", "<Keyboard>/d") - held("<Keyboard>/leftArrow", "<Keyboard>/a");
	const float ahead = held("<Keyboard>/upArrow", "<Keyboard>/w") - held("<Keyboard>/downArrow", "<Keyboard>/s");
	// Each axis chooses for itself: the stick counts where no key is held or opposite keys cancel
	// out.
	if (Kart* kart = Get<Kart>()) kart->Drive(right != 0 ? right : stick.x, ahead != 0 ? ahead : stick.y);
}

// The Kart keeps its last controls, so without this it would drive on.
void KartKeyInput::Disabled() {
	if (Kart* kart = Get<Kart>()) kart->Drive(0, 0);
}

}  // namespace engine
