#pragma once

#include "engine/physics/Collider.h"

namespace engine {

enum class Axis { X, Y, Z };
BOOST_DESCRIBE_ENUM(Axis, X, Y, Z)

// A cylinder with round ends; the height is that of the whole.
class CapsuleCollider : public Collider {
public:
	float Radius() const { return radius_; }
	float Height() const { return height_; }
	Axis Direction() const { return axis_; }
	void SetRadius(float radius);
	void SetHeight(float height);
	void SetDirection(Axis axis);

protected:
	std::unique_ptr<btCollisionShape> MakeShape(const glm::vec3& scale, bool convex) const override;
	glm::vec3 ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const override;
	std::vector<glm::vec3> SurfaceWithin(const glm::vec3& scale) const override;

	struct Measures {
		float radius;
		float halfLine;  // from the centre to that of either round end
	};
	Measures Measure(const glm::vec3& scale) const;

private:
	float radius_ = 0.5f;
	float height_ = 2;
	Axis axis_ = Axis::Y;

	BOOST_DESCRIBE_CLASS(CapsuleCollider, (Collider), (), (), (radius_, height_, axis_))
};

}  // namespace engine
