#pragma once

#include "game/player/controls/Joystick.h"

namespace engine {
class Graphic;
}

namespace game {

// A stick that comes to where the thumb lands, and follows one that goes far.
class DynamicJoystick : public Joystick {
public:
	float moveThreshold = 1;  // from here on the background follows, in parts of its radius

protected:
	void Started() override;
	void HandleInput(float magnitude, const glm::vec2& normalised, const glm::vec2& radius) override;
	void Land(const glm::vec2& place) override;
	void Rest() override;

private:
	void ShowBackground(bool on);

	std::optional<glm::vec2> initialPosition;
	float backgroundShowThreshold = 0.1f;
	std::vector<engine::Ref<engine::Graphic>> backgroundGraphics;  // to be seen only while the stick is off its middle

	BOOST_DESCRIBE_CLASS(DynamicJoystick, (Joystick), (moveThreshold), (),
						 (backgroundShowThreshold, backgroundGraphics))
};

}  // namespace game
