#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace game {

// Lets its element swell gently again and again, to draw the eye to it, while it is enabled.
class PulseAnimation : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	float size = 1.06f;
	float seconds = 0.55f;  // to swell
	engine::Tween pulse_;
	BOOST_DESCRIBE_CLASS(PulseAnimation, (engine::Component), (), (), (size, seconds))
};

}  // namespace game
