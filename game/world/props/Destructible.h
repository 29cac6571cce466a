#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/LayerMask.h"

namespace engine {
class RigidBody;
}

namespace game {

// Comes loose when the player runs into it, and is gone soon after.
class Destructible : public engine::Component {
protected:
	void Created() override;
	void Touched(const engine::Contact& contact) override;

private:
	engine::Routine Vanish();

	engine::LayerMask playerLayerMask;
	engine::Ref<engine::RigidBody> _rigidbody;
	bool loose_ = false;
	BOOST_DESCRIBE_CLASS(Destructible, (engine::Component), (), (), (_rigidbody))
};

}  // namespace game
