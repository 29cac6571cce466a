#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace game::CartMiniGame {

// Lies on the track and slows down whoever drives into it, again and again, until its time is over.
class CartThrowable : public engine::NetworkBehaviour {
public:
	void Throw(const glm::vec3& velocity);

protected:
	void Spawned() override;
	void TriggerEntered(engine::Collider& other) override;
	void Frame() override;

private:
	float effectDuration = 3;  // seconds
	float forceMultiplier = 2;
	float lies = 40;        // seconds
	float unarmed_ = 0.5f;  // seconds, for the one who throws it
	BOOST_DESCRIBE_CLASS(CartThrowable, (engine::NetworkBehaviour), (), (), (effectDuration, forceMultiplier, lies))
};

}  // namespace game::CartMiniGame
