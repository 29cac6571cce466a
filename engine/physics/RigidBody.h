#pragma once

#include <memory>

#include "engine/scene/Component.h"

class btRigidBody;

namespace engine {

class PhysicsBody;

enum class ForceMode {
	Force,           // newtons, over the next step
	Acceleration,    // the same whatever the mass
	Impulse,         // newton seconds, at once
	VelocityChange,  // metres a second, at once, whatever the mass
};
BOOST_DESCRIBE_ENUM(ForceMode, Force, Acceleration, Impulse, VelocityChange)

struct FrozenAxes {
	bool x = false;
	bool y = false;
	bool z = false;
};
BOOST_DESCRIBE_STRUCT(FrozenAxes, (), (x, y, z))

// Makes an object move by the laws of physics, with the colliders on and below it as its shape.
// A kinematic one goes where code puts it and pushes others aside.
class RigidBody : public Component {
public:
	RigidBody();
	~RigidBody() override;

	bool IsKinematic() const { return kinematic_; }
	void SetKinematic(bool kinematic);
	void SetGravity(bool gravity);
	float Mass() const { return mass_; }
	void SetMass(float kilograms);
	// Part of the speed lost in a second, for moving and for turning.
	void SetDrag(float drag, float angularDrag);
	// World axes along which it can't move, and about which it can't turn.
	void Freeze(const FrozenAxes& position, const FrozenAxes& rotation);
	void FreezeRotation(bool freeze = true) { Freeze(frozenPosition_, {freeze, freeze, freeze}); }
	// In the object's space. Without one it follows from the colliders.
	void SetCentreOfMass(const glm::vec3& centre);

	// --- motion; a body at rest falls asleep and is woken by whatever touches or changes it
	glm::vec3 Velocity() const;  // m/s
	void SetVelocity(const glm::vec3& velocity);
	glm::vec3 AngularVelocity() const;  // radians a second about each world axis
	void SetAngularVelocity(const glm::vec3& velocity);
	glm::vec3 VelocityAt(const glm::vec3& point) const;
	void AddForce(const glm::vec3& force, ForceMode mode = ForceMode::Force);
	void AddForceAt(const glm::vec3& force, const glm::vec3& point, ForceMode mode = ForceMode::Force);
	void AddTorque(const glm::vec3& torque, ForceMode mode = ForceMode::Force);
	bool IsAsleep() const;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	friend class Car;
	friend class Collider;
	friend class PhysicsBody;
	friend class PhysicsWorld;

	void Changed();
	btRigidBody* Simulated() const;  // none while inactive

	std::unique_ptr<PhysicsBody> body_;
	bool waiting_ = false;

	bool kinematic_ = false;
	bool gravity_ = true;
	float mass_ = 1;
	float drag_ = 0;
	float angularDrag_ = 0.05f;
	FrozenAxes frozenPosition_;
	FrozenAxes frozenRotation_;
	std::optional<glm::vec3> centreOfMass_;

	BOOST_DESCRIBE_CLASS(RigidBody, (Component), (), (),
						 (kinematic_, gravity_, mass_, drag_, angularDrag_, frozenPosition_, frozenRotation_,
						  centreOfMass_))
};

}  // namespace engine
