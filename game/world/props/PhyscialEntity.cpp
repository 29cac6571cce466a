#include "game/world/props/PhyscialEntity.h"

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
	OnCollide();
	engine::Run(collided_);
	disableRoutine = Run(Vanish());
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
	disableRoutine.Stop();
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
