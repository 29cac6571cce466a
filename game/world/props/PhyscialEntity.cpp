/*
 * The first hit by a car sends the object flying, giving it a body if it has none, and after a
 * delay it is switched off. Apply puts it back in the pose noted at the start. `_hit` guards both
 * ways: further hits are ignored until the reset, and a reset without a hit does nothing.
 */
#include "game/world/props/PhyscialEntity.h"

#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/world/props/HitByCar.h"

namespace game {

REGISTER_COMPONENT(PhyscialEntity);

void PhyscialEntity::Started() {
	_originalposition = Owner().Position();
	_originalRot = Owner().Rotation();
	_rigidbody = Get<engine::RigidBody>();
}

void PhyscialEntity::Touched(const engine::Contact& contact) {
	if (_hit || !HitByCar(contact)) return;
	_hit = true;
	if (!_rigidbody) ComeLoose(contact);
	OnCollide();
	engine::Run(collided_);
	disableRoutine = Run(Vanish());
}

void PhyscialEntity::ComeLoose(const engine::Contact& contact) {
	loose_ = true;
	_rigidbody = &Owner().Add<engine::RigidBody>();
	_rigidbody->SetMass(mass_);
	const glm::vec3 blow = contact.relativeVelocity;
	// A blow of 10 m/s gives 9 m/s along it and 2.5 m/s upwards, and the car is set to 8.5 m/s.
	_rigidbody->SetVelocity(blow * 0.9f + engine::Up * (glm::length(blow) * 0.25f));
	_rigidbody->SetAngularVelocity(glm::cross(engine::Up, blow) * 0.4f);
	// It was no wall after all: the car goes on.
	if (engine::RigidBody* car = contact.other.Body(); car && !car->IsKinematic()) car->SetVelocity(blow * 0.85f);
}

engine::Routine PhyscialEntity::Vanish() {
	co_await engine::Seconds(_disableDelay);
	Owner().SetActive(false);
}

void PhyscialEntity::Apply() {
	if (_hit) ResetState();
}

void PhyscialEntity::ResetState() {
	_hit = false;
	// Otherwise a reset during the delay would be followed by the old routine switching the object
	// off again.
	disableRoutine.Stop();
	// Only a body added by ComeLoose is destroyed; one that was there from the start stays and is
	// brought to rest below.
	if (std::exchange(loose_, false)) _rigidbody->Destroy();
	Owner().SetPose(_originalposition, _originalRot);
	if (_rigidbody) {
		_rigidbody->SetAngularVelocity(glm::vec3(0));
		_rigidbody->SetVelocity(glm::vec3(0));
	}
	Owner().SetActive(true);
	OnReset();
	engine::Run(reset_);
}

}  // namespace game
