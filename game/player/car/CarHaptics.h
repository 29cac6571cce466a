#pragma once

#include "engine/scene/Component.h"

namespace game {

// Lets the player feel the pedal.
class CarHaptics : public engine::Component {
public:
	void CallCarPedal();

private:
	BOOST_DESCRIBE_CLASS(CarHaptics, (engine::Component), (CallCarPedal), (), ())
};

}  // namespace game
