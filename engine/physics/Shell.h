#pragma once

#include <optional>
#include <vector>

#include "engine/physics/PhysicsBody.h"

namespace engine {

// The surface of a collider near a place, measured exactly whatever its size. Bullet's general methods are a few
// centimetres off on a floor as wide as a city, which wheels and feet would feel.
class Shell {
public:
	// Of a mesh only what lies between the two corners is looked at.
	Shell(const PhysicsBody::Part& part, const btTransform& place, const glm::vec3& low, const glm::vec3& high);

	// False for the hulls of meshes, which only Bullet can measure.
	bool IsExact() const { return exact_; }
	// The point itself when it lies within; empty when nothing is near.
	std::optional<glm::vec3> Closest(const glm::vec3& point) const;
	// How far a sphere gets before it touches; empty when it gets all the way.
	std::optional<float> Way(const glm::vec3& from, const glm::vec3& direction, float distance, float radius) const;

private:
	glm::vec3 ClosestWithin(const glm::vec3& point) const;

	const btCollisionShape& shape_;
	btTransform place_;
	std::vector<glm::vec3> corners_;  // of triangles
	bool exact_ = true;
};

struct RayEnd {
	float part;  // of the way
	glm::vec3 normal;
};
// Where a ray enters a box; empty when it misses it or begins in it.
std::optional<RayEnd> RayIntoBox(const btBoxShape& box, const btTransform& place, const btVector3& from,
								 const btVector3& to);

}  // namespace engine
