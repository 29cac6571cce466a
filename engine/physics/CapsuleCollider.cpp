/*
 * Derives a capsule's collision shape, nearest points and surface from its radius, height and
 * axis. Measure() applies the scale for all three, so they can't disagree about it.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/physics/Bullet.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(CapsuleCollider);

void CapsuleCollider::SetRadius(float radius) {
	if (radius == radius_) return;
	radius_ = radius;
	Changed();
}
void CapsuleCollider::SetHeight(float height) {
	if (height == height_) return;
	height_ = height;
	Changed();
}
void CapsuleCollider::SetDirection(Axis axis) {
	if (axis == axis_) return;
	axis_ = axis;
	Changed();
}

CapsuleCollider::Measures CapsuleCollider::Measure(const glm::vec3& scale) const {
	const int along = static_cast<int>(axis_);
	const glm::vec3 size = glm::abs(scale);
	const float radius = std::max(radius_ * std::max(size[(along + 1) % 3], size[(along + 2) % 3]), 0.001f);
	// A height below twice the radius leaves no line, only a ball.
	return {radius, std::max(height_ * size[along] * 0.5f - radius, 0.f)};
}

std::unique_ptr<btCollisionShape> CapsuleCollider::MakeShape(const glm::vec3& scale, bool) const {
	const auto [radius, halfLine] = Measure(scale);
	switch (axis_) {
		// Bullet wants the length between the round ends' centres, not the whole height.
		case Axis::X: return std::make_unique<btCapsuleShapeX>(radius, halfLine * 2);
		case Axis::Z: return std::make_unique<btCapsuleShapeZ>(radius, halfLine * 2);
		default: return std::make_unique<btCapsuleShape>(radius, halfLine * 2);
	}
}

glm::vec3 CapsuleCollider::ClosestWithin(const glm::vec3& point, const glm::vec3& scale) const {
	const auto [radius, halfLine] = Measure(scale);
	const int along = static_cast<int>(axis_);
	glm::vec3 onLine(0);
	onLine[along] = glm::clamp(point[along], -halfLine, halfLine);
	const glm::vec3 out = point - onLine;
	const float distance = glm::length(out);
	// The division is sound, as a distance beyond the radius is above 0.001.
	return distance <= radius ? point : onLine + out * (radius / distance);
}

std::vector<glm::vec3> CapsuleCollider::SurfaceWithin(const glm::vec3& scale) const {
	const auto [radius, halfLine] = Measure(scale);
	// Stands in for the capsule with the box around it.
	glm::vec3 half(radius);
	half[static_cast<int>(axis_)] += halfLine;
	return BoxSurface(half);
}

}  // namespace engine
