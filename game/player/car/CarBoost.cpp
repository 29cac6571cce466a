/*
 * Gives a car that enters the trigger a push along its own forward and up, with a sound. It must
 * be faster than minSpeed and not be rolling backwards.
 */
#include "game/player/car/CarBoost.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "engine/vehicle/Car.h"

namespace game {

REGISTER_COMPONENT(CarBoost);

void CarBoost::TriggerEntered(engine::Collider& other) {
	auto* car = other.Get<engine::Car>();
	if (!car) return;
	_car = car;
	engine::RigidBody& body = car->Body();
	const glm::vec3 forward = car->Owner().Forward();
	if (glm::dot(body.Velocity(), forward) <= 0 || car->CurrentSpeed() <= minSpeed) return;
	// VelocityChange ignores mass, so light and heavy cars gain the same speed.
	body.AddForce(forward * boostForward + car->Owner().Up() * boostUp, engine::ForceMode::VelocityChange);
	if (auto* sound = Get<engine::AudioSource>()) sound->Play();
}

}  // namespace game
