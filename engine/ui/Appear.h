#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {

// Lets a panel come up softly each time it is shown.
class Appear : public Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	float seconds = 0.22f;
	float scale = 0.9f;  // it begins this much smaller
	Tween growing_;
	Tween fading_;
	BOOST_DESCRIBE_CLASS(Appear, (Component), (), (), (seconds, scale))
};

}  // namespace engine
