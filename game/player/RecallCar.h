#pragma once

#include "engine/scene/Component.h"

namespace game {

// A place in the city where the player's car can be called to.
class RecallCar : public engine::Component {
public:
	float rotationInMap = 0;  // degrees, of its sign on the map

private:
	BOOST_DESCRIBE_CLASS(RecallCar, (engine::Component), (rotationInMap), (), ())
};

}  // namespace game
