#pragma once

#include "engine/session/NetworkBehaviour.h"
#include "game/online/cart/CartThrowableEffect.h"

namespace game::CartMiniGame {

// Lies on the track and does something to whoever drives into it, again and again, until its time is over.
class CartThrowable : public engine::NetworkBehaviour {
public:
	void Throw(const glm::vec3& velocity);

protected:
	void Spawned() override;
	void TriggerEntered(engine::Collider& other) override;
	void Frame() override;

private:
	void Lie();
	bool ComesFromItsKart() const;
	void LookWhereItFlies();

	std::shared_ptr<CartThrowableEffect> effect;
	float forceMultiplier = 2;
	float lies = 40;  // seconds
	glm::vec3 thrownAt_{0};
	BOOST_DESCRIBE_CLASS(CartThrowable, (engine::NetworkBehaviour), (), (), (effect, forceMultiplier, lies))
};

}  // namespace game::CartMiniGame
