/*
 * A ball as a Collider: it stores one radius and answers the shape queries that Collider leaves to
 * its kinds.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace engine {

class SphereCollider : public Collider {
public:
	float Radius() const { return radius_; }
	void SetRadius(float radius);

protected:
	std::unique_ptr<btCollisionShape> MakeShape(const glm::vec3& scale, bool convex) const override;
	glm::vec3 ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const override;
	std::vector<glm::vec3> SurfaceWithin(const glm::vec3& scale) const override;

private:
	// Stays round: the object's largest scale counts.
	float WorldRadius(const glm::vec3& scale) const;

	// Before the object's scale, which WorldRadius applies.
	float radius_ = 0.5f;

	BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (), (), (radius_))
};

}  // namespace engine
