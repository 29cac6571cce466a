#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Car;
}

namespace game {

struct CarInputData {
	float horizontal = 0;
	float vertical = 0;
	bool brake = false;
};

// Drives the car with keys or a gamepad.
class Car_Input : public engine::Component {
protected:
	void Created() override;
	void Frame() override;

private:
	engine::Ref<engine::Car> _carController;
	CarInputData _carInputData;
	BOOST_DESCRIBE_CLASS(Car_Input, (engine::Component), (), (), ())
};

}  // namespace game
