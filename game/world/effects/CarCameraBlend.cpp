/*
 * Shifts the weights of a mixing camera's children towards the way the car drives. Speed becomes a
 * smoothed share, which scales the car's direction, and the parts along x and z set the goals of
 * four children. Once Init has run, the car events switch this on and off.
 */
#include "game/world/effects/CarCameraBlend.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/MixingCamera.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(CarCameraBlend);

void CarCameraBlend::Init() {
	GlobalEventSystem::Instance->Listen(GEvent::RideCar, this, &CarCameraBlend::ToggleUpdateCameraOn);
	GlobalEventSystem::Instance->Listen(GEvent::ExitCar, this, &CarCameraBlend::ToggleUpdateCameraOff);
}

void CarCameraBlend::Frame() {
	if (!_car || !_carCameraBlend) return;
	const float part = engine::Clock::Delta() * _blendSpeed;
	const glm::vec3 velocity = _car->Velocity();
	// By default a speed of 10 lies halfway between 0 and 20 and gives 0.5.
	const float speed = engine::InverseLerp(minSpeed, maxSpeed, glm::length(velocity));
	targetSpeedWeight = engine::Lerp(targetSpeedWeight, speed, part);

	const glm::vec3 way = engine::Normalised(velocity) * targetSpeedWeight;
	const auto lean = [&](int child, float& weight, float target) {
		// Goals come in opposite pairs, and the clamp drops the negative one: a way.x of 0.5 draws
		// child 2 towards 0.5 and child 1 back to 0.
		weight = engine::Lerp(weight, glm::clamp(target, 0.f, 1.f), part);
		_carCameraBlend->SetWeight(child, weight);
	};
	lean(1, _rightWeight, -way.x);
	lean(2, _leftWeight, way.x);
	lean(3, _upWeight, -way.z);
	lean(4, _downWeight, way.z);
}

}  // namespace game
