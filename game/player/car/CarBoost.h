#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Car;
}

namespace game {

// A pad on the street that throws a fast car forward and up.
class CarBoost : public engine::Component {
protected:
	void TriggerEntered(engine::Collider& other) override;

private:
	float minSpeed = 20;     // m/s
	float boostForward = 5;  // m/s
	float boostUp = 3;       // m/s
	engine::Ref<engine::Car> _car;
	BOOST_DESCRIBE_CLASS(CarBoost, (engine::Component), (), (), (minSpeed, boostForward, boostUp))
};

}  // namespace game
