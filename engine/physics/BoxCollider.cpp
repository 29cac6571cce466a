/*
 * Derives a box's collision shape, nearest points and surface from the same half extents, so that
 * the three agree.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/Bullet.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(BoxCollider);

void BoxCollider::SetSize(const glm::vec3& size) {
	if (size == size_) return;
	size_ = size;
	Changed();
}

std::unique_ptr<btCollisionShape> BoxCollider::MakeShape(const glm::vec3& scale, bool) const {
	// A mirrored scale counts like a plain one: size 1 at scale -2 gives a half of 1. The minimum
	// keeps a flat box from having no thickness.
	const glm::vec3 half = glm::max(glm::abs(size_ * scale) * 0.5f, glm::vec3(0.001f));
	auto box = std::make_unique<btBoxShape>(ToBullet(half));
	// The margin lies within the box; for thin ones it must be thinner still.
	box->setSafeMargin(ToBullet(half));
	return box;
}

glm::vec3 BoxCollider::ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const {
	// No minimum here: a flat box clamps to its plane. A point inside comes back unchanged.
	const glm::vec3 half = glm::abs(size_ * scale) * 0.5f;
	return glm::clamp(point, -half, half);
}

std::vector<glm::vec3> BoxCollider::SurfaceWithin(const glm::vec3& scale) const {
	return BoxSurface(glm::abs(size_ * scale) * 0.5f);
}

}  // namespace engine
