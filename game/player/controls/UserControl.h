#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Car;
}

namespace game {

class ControlUI;

// Drives the car with the controls on the screen.
class UserControl : public engine::Component {
public:
	// The layout that the player chose; every car obeys it.
	static inline engine::Ref<ControlUI> CurrentUIControl;

	// Slows the car down and puts the player out of it.
	void ExitCar();
	void StopCar();

	float Horizontal = 0;
	float Vertical = 0;
	bool Brake = false;
	engine::Ref<engine::Car> ControlledCar;

protected:
	void Created() override;
	void Frame() override;

private:
	BOOST_DESCRIBE_CLASS(UserControl, (engine::Component), (ExitCar, StopCar), (), ())
};

}  // namespace game
