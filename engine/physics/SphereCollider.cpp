/*
 * Gives the physics a ball: its shape, closest point and surface all take their radius from
 * WorldRadius, so the three agree at whatever scale.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/physics/Bullet.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(SphereCollider);

void SphereCollider::SetRadius(float radius) {
	if (radius == radius_) return;
	radius_ = radius;
	Changed();
}

float SphereCollider::WorldRadius(const glm::vec3& scale) const {
	// A mirrored axis counts by its size: radius 0.5 at scale (1, -3, 2) gives 1.5.
	const glm::vec3 size = glm::abs(scale);
	return std::max(radius_ * std::max({size.x, size.y, size.z}), 0.001f);
}

std::unique_ptr<btCollisionShape> SphereCollider::MakeShape(const glm::vec3& scale, bool) const {
	return std::make_unique<btSphereShape>(WorldRadius(scale));
}

glm::vec3 SphereCollider::ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const {
	const float distance = glm::length(point);
	const float radius = WorldRadius(scale);
	// The radius is at least 0.001, so a point at the centre returns unchanged and the division
	// never meets zero.
	return distance <= radius ? point : point * (radius / distance);
}

std::vector<glm::vec3> SphereCollider::SurfaceWithin(const glm::vec3& scale) const {
	return BoxSurface(glm::vec3(WorldRadius(scale)));
}

}  // namespace engine
