/*
 * Keeps a body's settings as plain fields and passes motion on to the Bullet body, which exists
 * while the component is enabled. Setters store a value and queue the component with the world;
 * motion methods go through Simulated, which settles the world first, so that a setting made just
 * before a push counts for it. Without a body, velocities read as zero and pushes do nothing.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/Collider.h"
#include "engine/physics/PhysicsBody.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(RigidBody);

RigidBody::RigidBody() = default;
RigidBody::~RigidBody() = default;

void RigidBody::Enabled() {
	// The body must exist before Changed is called, which ignores a component without one.
	body_ = std::make_unique<PhysicsBody>(PhysicsWorld::Current(), Owner(), this);
	Changed();
	for (Collider* collider : Owner().GetAllInChildren<Collider>()) collider->Changed();
}

void RigidBody::Disabled() {
	// The colliders are told while the body still exists; it is destroyed last.
	for (Collider* collider : Owner().GetAllInChildren<Collider>()) collider->Changed();
	body_.reset();
}

void RigidBody::Changed() {
	// `waiting_` keeps the component in the queue once: three setters in a row add one entry.
	// Without a body nothing is queued, and the fields hold their values until Enabled.
	if (!body_ || waiting_) return;
	waiting_ = true;
	PhysicsWorld::Current().newBodies_.push_back(this);
}

btRigidBody* RigidBody::Simulated() const {
	if (!body_) return nullptr;
	PhysicsWorld::Current().Settle();
	return &body_->Simulated();
}

// --- settings

void RigidBody::SetKinematic(bool kinematic) {
	if (kinematic == kinematic_) return;
	kinematic_ = kinematic;
	Changed();
}
void RigidBody::SetGravity(bool gravity) {
	if (gravity == gravity_) return;
	gravity_ = gravity;
	Changed();
}
void RigidBody::SetMass(float kilograms) {
	mass_ = kilograms;
	Changed();
}
void RigidBody::SetDrag(float drag, float angularDrag) {
	drag_ = drag;
	angularDrag_ = angularDrag;
	Changed();
}
void RigidBody::Freeze(const FrozenAxes& position, const FrozenAxes& rotation) {
	frozenPosition_ = position;
	frozenRotation_ = rotation;
	Changed();
}
void RigidBody::SetCentreOfMass(const glm::vec3& centre) {
	centreOfMass_ = centre;
	Changed();
}

// --- motion

glm::vec3 RigidBody::Velocity() const {
	const btRigidBody* body = Simulated();
	return body ? FromBullet(body->getLinearVelocity()) : glm::vec3(0);
}
void RigidBody::SetVelocity(const glm::vec3& velocity) {
	btRigidBody* body = Simulated();
	if (!body || kinematic_) return;
	// The simulation doesn't move a sleeping body, so it has to be woken for the new velocity to
	// show.
	body->activate(true);
	body->setLinearVelocity(ToBullet(velocity));
}
glm::vec3 RigidBody::AngularVelocity() const {
	const btRigidBody* body = Simulated();
	return body ? FromBullet(body->getAngularVelocity()) : glm::vec3(0);
}
void RigidBody::SetAngularVelocity(const glm::vec3& velocity) {
	btRigidBody* body = Simulated();
	if (!body || kinematic_) return;
	body->activate(true);
	body->setAngularVelocity(ToBullet(velocity));
}
glm::vec3 RigidBody::VelocityAt(const glm::vec3& point) const {
	const btRigidBody* body = Simulated();
	if (!body) return glm::vec3(0);
	// Bullet wants the offset from the centre of mass, in world axes, and adds the turning to the
	// velocity: at 2 radians a second about y, a point 3 m along x gains 6 m/s towards -z.
	return FromBullet(body->getVelocityInLocalPoint(ToBullet(point) - body->getCenterOfMassPosition()));
}

void RigidBody::AddForce(const glm::vec3& force, ForceMode mode) {
	const btRigidBody* body = Simulated();
	// At the centre of mass there is no arm, so the push doesn't turn the body.
	if (body) AddForceAt(force, FromBullet(body->getCenterOfMassPosition()), mode);
}
void RigidBody::AddForceAt(const glm::vec3& force, const glm::vec3& point, ForceMode mode) {
	btRigidBody* body = Simulated();
	if (!body || kinematic_) return;
	body->activate(true);
	const btVector3 arm = ToBullet(point) - body->getCenterOfMassPosition();
	// Bullet divides by the mass, so multiplying first cancels it: 3 m/s² on 4 kg becomes 12 N.
	// The turn that an arm brings still goes by the inertia.
	const bool massless = mode == ForceMode::Acceleration || mode == ForceMode::VelocityChange;
	const btVector3 push = ToBullet(massless ? force * mass_ : force);
	if (mode == ForceMode::Force || mode == ForceMode::Acceleration)
		body->applyForce(push, arm);
	else
		body->applyImpulse(push, arm);
}
void RigidBody::AddTorque(const glm::vec3& torque, ForceMode mode) {
	btRigidBody* body = Simulated();
	if (!body || kinematic_) return;
	body->activate(true);
	const btVector3 turn = ToBullet(torque);
	switch (mode) {
		case ForceMode::Force: return body->applyTorque(turn);
		case ForceMode::Impulse: return body->applyTorqueImpulse(turn);
		// The step multiplies torque by the inverse inertia; multiplying by the inertia here
		// cancels that.
		case ForceMode::Acceleration: return body->applyTorque(body->getInvInertiaTensorWorld().inverse() * turn);
		case ForceMode::VelocityChange: return body->setAngularVelocity(body->getAngularVelocity() + turn);
	}
}

bool RigidBody::IsAsleep() const {
	const btRigidBody* body = Simulated();
	// Without a body it counts as asleep.
	return !body || !body->isActive();
}

}  // namespace engine
