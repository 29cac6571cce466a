#pragma once

#include <optional>

#include "engine/physics/PhysicsBody.h"

namespace engine {

// How two shapes lie to each other.
struct Closeness {
	float distance;    // negative when they overlap
	glm::vec3 point;   // on the other
	glm::vec3 normal;  // away from the other
};

// The nearest or deepest place of a collider within reach of a convex shape; empty when it is farther away.
std::optional<Closeness> Measure(const btConvexShape& own, const btTransform& place, const PhysicsBody::Part& other,
								 const btTransform& otherPlace, float reach = 0);

// Whether they overlap at all, however deeply.
bool Overlap(const btConvexShape& own, const btTransform& place, const PhysicsBody::Part& other,
			 const btTransform& otherPlace);
bool Overlap(const PhysicsBody::Part& own, const btTransform& place, const PhysicsBody::Part& other,
			 const btTransform& otherPlace);

// Every collider whose box touches the given one.
std::vector<const PhysicsBody*> BodiesIn(btBroadphaseInterface& broadphase, const glm::vec3& low,
										 const glm::vec3& high);

}  // namespace engine
