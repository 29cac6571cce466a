/*
 * Declares a box collider whose shape, nearest points and surface all follow from a single size
 * and the scale handed in.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace engine {

// A box along the object's axes.
class BoxCollider : public Collider {
public:
	const glm::vec3& Size() const { return size_; }
	void SetSize(const glm::vec3& size);

protected:
	std::unique_ptr<btCollisionShape> MakeShape(const glm::vec3& scale, bool convex) const override;
	glm::vec3 ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const override;
	std::vector<glm::vec3> SurfaceWithin(const glm::vec3& scale) const override;

private:
	// Whole edge lengths before scaling, not halves.
	glm::vec3 size_{1};

	BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (size_))
};

}  // namespace engine
