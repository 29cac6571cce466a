/*
 * Pushes the car away from what it hits and plays a bump. A contact closes bounceReady, and
 * BounceDealy opens it again after a pause, so a burst of contacts gives one push. Counts picks
 * what matters, and bounceType decides how the push is reckoned.
 */
#include "game/player/car/CarBounce.h"

#include "engine/base/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"

namespace game {

REGISTER_COMPONENT(CarBounce);

void CarBounce::Created() {
	carBody = Get<engine::RigidBody>();
}

void CarBounce::BounceCar(const engine::Contact& collision) {
	if (!bounceReady) return;
	bounceReady = false;
	Run(BounceDealy());
	if (!Counts(collision.other.Owner())) return;
	// Only the speed along the normal counts, so scraping along a wall is quieter than hitting it
	// head on.
	Bang(std::abs(glm::dot(collision.relativeVelocity, collision.normal)));

	const glm::vec3 away = collision.normal * glm::vec3(1, 0, 1);
	switch (bounceType) {
		case BounceType::isRealistic:
			carBody->AddForce(away * collisionBounceAmount * glm::abs(collision.relativeVelocity), froceMode);
			break;
		case BounceType::Values: {
			const glm::vec3 force = away * Strength();
			engine::Log::Info("force: ({:.2f}, {:.2f}, {:.2f})", force.x, force.y, force.z);
			carBody->AddForce(force, froceMode);
			break;
		}
		// Replaces the whole velocity, the vertical part too, since away has no height.
		default: carBody->SetVelocity(away * Strength());
	}
}

engine::Routine CarBounce::BounceDealy() {
	co_await engine::Seconds(bounceDealy);
	bounceReady = true;
}

void CarBounce::Bang(float speed) {
	constexpr float gentle = 1.5f;  // m/s, at which nothing is heard
	// The volume grows with the speed: 6 m/s plays at half, 12 m/s and more at full.
	if (bumper_ && speed > gentle && bumper_->Clip()) bumper_->PlayOneShot(*bumper_->Clip(), std::min(speed / 12, 1.f));
}

bool CarBounce::Counts(const engine::Object& other) const {
	return other.HasTag("Building") || trafficLayerMask.Has(other.Layer());
}

float CarBounce::Strength() const {
	// At 6 m/s and maxSpeed 30 this is 0.2, which with the default limits picks the second value,
	// 100.
	const float speed = glm::length(carBody->Velocity()) / maxSpeed;
	const auto& limits = speedThersholds;
	if (speed < limits[0]) return bounceValues[0];
	if (speed > limits[0] && speed < limits[1]) return bounceValues[1];
	if (speed > limits[1] && speed < limits[2]) return bounceValues[2];
	return bounceValues[3];
}

}  // namespace game
