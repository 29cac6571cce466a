#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace engine {
class RigidBody;
}

namespace game {

// Pushes a car off whatever it hits, but for some layers: karts come off the rail and off each other.
class CarCollision : public engine::Component {
protected:
	void Created() override;
	void Touched(const engine::Contact& contact) override;

private:
	float collisionBounceAmount = 20;
	engine::LayerMask trafficLayerMask;
	engine::Ref<engine::RigidBody> carBody;
	BOOST_DESCRIBE_CLASS(CarCollision, (engine::Component), (), (), (collisionBounceAmount, trafficLayerMask))
};

}  // namespace game
