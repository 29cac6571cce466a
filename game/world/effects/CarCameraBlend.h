#pragma once

#include "engine/scene/Component.h"

namespace engine {
class MixingCamera;
class RigidBody;
}  // namespace engine

namespace game {

// Looks ahead of a fast car: the faster it drives, the more counts the view of the way it goes.
class CarCameraBlend : public engine::Component {
public:
	// From here on it works only while the player is in the car.
	void Init();
	void SetCar(engine::RigidBody* car) { _car = car; }

protected:
	void Frame() override;

private:
	void ToggleUpdateCameraOn() { SetEnabled(true); }
	void ToggleUpdateCameraOff() { SetEnabled(false); }

	engine::Ref<engine::MixingCamera> _carCameraBlend;  // its children 1 to 4 look right, left, up and down
	engine::Ref<engine::RigidBody> _car;
	float minSpeed = 0;
	float maxSpeed = 20;
	float _blendSpeed = 5;
	float targetSpeedWeight = 0;
	float _rightWeight = 0;
	float _leftWeight = 0;
	float _upWeight = 0;
	float _downWeight = 0;

	BOOST_DESCRIBE_CLASS(CarCameraBlend, (engine::Component), (), (),
						 (_carCameraBlend, _car, minSpeed, maxSpeed, _blendSpeed))
};

}  // namespace game
