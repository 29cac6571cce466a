#pragma once

#include "engine/scene/Component.h"

namespace game {

// A circle that grows around what the player should see, whenever it is shown.
class CircleOnBoarding : public engine::Component {
public:
	void Animate();

protected:
	void Enabled() override { Animate(); }

private:
	BOOST_DESCRIBE_CLASS(CircleOnBoarding, (engine::Component), (Animate), (), ())
};

}  // namespace game
