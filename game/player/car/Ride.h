#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"

namespace game {

// A point around a car, where somebody may come to it.
struct CarSurroundedTransform {
	engine::Ref<engine::Object> transform;
	bool onRight = false;
};
BOOST_DESCRIBE_STRUCT(CarSurroundedTransform, (), (transform, onRight))

// Where people can stand around the player's car.
class Ride : public engine::Component {
public:
	std::vector<CarSurroundedTransform> carTriggers;

private:
	BOOST_DESCRIBE_CLASS(Ride, (engine::Component), (carTriggers), (), ())
};

}  // namespace game
