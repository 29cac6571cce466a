/*
 * Looks for the car or traffic light tag on the owner of the other side's rigid body, if it has
 * one, since the collider itself may sit on a child.
 */
#include "game/world/props/HitByCar.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Object.h"
#include "game/core/ConstStrings.h"

namespace game {

bool HitByCar(const engine::Contact& contact) {
	using Tags = ConstStrings::GameObjectsTags;
	const engine::RigidBody* body = contact.other.Body();
	const engine::Object& other = body ? body->Owner() : contact.other.Owner();
	return other.HasTag(Tags::CAR) || other.HasTag(Tags::TRAFFICLIGHT);
}

}  // namespace game
