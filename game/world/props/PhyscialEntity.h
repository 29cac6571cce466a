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
// Without a RigidBody of its own it stands like a wall until then, and people walk around it.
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
	void ComeLoose(const engine::Contact& contact);
	engine::Routine Vanish();

	int _disableDelay = 5;  // seconds
	float mass_ = 30;       // kilograms, once it has come loose
	bool loose_ = false;
	glm::vec3 _originalposition{0};
	glm::quat _originalRot{1, 0, 0, 0};
	bool _hit = false;
	engine::Ref<engine::RigidBody> _rigidbody;
	engine::RoutineHandle disableRoutine;
	engine::Calls collided_;
	engine::Calls reset_;
	BOOST_DESCRIBE_CLASS(PhyscialEntity, (engine::Component), (), (), (_disableDelay, mass_, collided_, reset_))
};

}  // namespace game
