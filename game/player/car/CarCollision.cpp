/*
 * Pushes the body level and away from each contact, unless the other object's layer is in
 * trafficLayerMask.
 */
#include "game/player/car/CarCollision.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(CarCollision);

void CarCollision::Created() {
	carBody = Get<engine::RigidBody>();
}

void CarCollision::Touched(const engine::Contact& contact) {
	if (trafficLayerMask.Has(contact.other.Owner().Layer())) return;
	const glm::vec3 away = contact.normal * glm::vec3(1, 0, 1);
	// The absolute value leaves the direction to the normal: normal x 1 and relative velocity x
	// -10 give an impulse of 200.
	carBody->AddForce(away * collisionBounceAmount * glm::abs(contact.relativeVelocity), engine::ForceMode::Impulse);
}

}  // namespace game
