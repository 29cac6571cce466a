#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include "engine/scene/Calls.h"
#include "engine/scene/Component.h"
#include "game/world/props/IEntites.h"

namespace engine {
class RigidBody;
}

namespace game {

// A thing of the street that cars knock over. It is gone after a while, and later stands where it stood.
class PhyscialEntity : public engine::Component, public IEntites {
public:
	engine::Event<> OnCollide;
	engine::Event<> OnReset;

	engine::RigidBody* Rigidbody() const { return _rigidbody; }
	bool Hit() const { return _hit; }
	void Apply() override;
	void ResetState();

protected:
	void Started() override;
	void Touched(const engine::Contact& contact) override;

private:
	engine::Routine Vanish();

	int _disableDelay = 5;  // seconds
	glm::vec3 _originalposition{0};
	glm::quat _originalRot{1, 0, 0, 0};
	bool _hit = false;
	engine::Ref<engine::RigidBody> _rigidbody;
	engine::RoutineHandle disableRoutine;
	engine::Calls collided_;
	engine::Calls reset_;
	BOOST_DESCRIBE_CLASS(PhyscialEntity, (engine::Component), (), (), (_disableDelay, collided_, reset_))
};

}  // namespace game
