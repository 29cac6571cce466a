#pragma once

#include <array>

#include "engine/physics/RigidBody.h"
#include "engine/scene/LayerMask.h"
#include "engine/scene/RefForm.h"

namespace engine {
class AudioSource;
}

namespace game {

enum class BounceType {
	isRealistic,  // the harder it hits, the harder it is thrown back
	Values,       // a push by how fast it still is
	Velocity,     // the same as a speed
};
BOOST_DESCRIBE_ENUM(BounceType, isRealistic, Values, Velocity)

// Throws a car back from the buildings and the traffic that it hits, never upwards.
class CarBounce : public engine::Component {
public:
	void BounceCar(const engine::Contact& collision);

protected:
	void Created() override;
	void Enabled() override { bounceReady = true; }
	void Touched(const engine::Contact& contact) override { BounceCar(contact); }

private:
	engine::Routine BounceDealy();
	bool Counts(const engine::Object& other) const;
	float Strength() const;
	void Bang(float speed);

	float collisionBounceAmount = 20;
	engine::LayerMask trafficLayerMask;
	engine::ForceMode froceMode = engine::ForceMode::Impulse;
	BounceType bounceType = BounceType::isRealistic;
	std::array<float, 3> speedThersholds{0.1f, 0.25f, 0.5f};  // parts of the highest speed
	std::array<float, 4> bounceValues{20, 100, 200, 500};     // for the speeds between them
	float bounceDealy = 0.1f;                                 // seconds to the next
	float maxSpeed = 30;                                      // m/s
	engine::Ref<engine::RigidBody> carBody;
	engine::Ref<engine::AudioSource> bumper_;  // heard when it hits something
	bool bounceReady = true;
	BOOST_DESCRIBE_CLASS(CarBounce, (engine::Component), (), (),
						 (collisionBounceAmount, trafficLayerMask, froceMode, bounceType, speedThersholds, bounceValues,
						  bounceDealy, maxSpeed, bumper_))
};

}  // namespace game
