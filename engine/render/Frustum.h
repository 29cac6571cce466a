#pragma once

#include <array>

#include "engine/model/Bounds.h"

namespace engine {

// The part of space that a view shows, to test what lies in it.
class Frustum {
public:
	explicit Frustum(const glm::mat4& toClip) {
		const glm::mat4 rows = glm::transpose(toClip);
		for (int axis = 0; axis < 3; ++axis) {
			planes_[static_cast<std::size_t>(axis) * 2] = rows[3] + rows[axis];
			planes_[static_cast<std::size_t>(axis) * 2 + 1] = rows[3] - rows[axis];
		}
	}

	// Anywhere on the way, when the box moves.
	bool Meets(const Bounds& box, const glm::vec3& way = glm::vec3(0)) const {
		if (box.IsEmpty()) return false;
		const glm::vec3 centre = box.Centre(), half = box.Size() * 0.5f;
		for (const glm::vec4& plane : planes_) {
			const glm::vec3 normal(plane);
			const float nearest = glm::dot(normal, centre) + std::max(glm::dot(normal, way), 0.f);
			if (nearest + glm::dot(glm::abs(normal), half) + plane.w < 0) return false;
		}
		return true;
	}

private:
	std::array<glm::vec4, 6> planes_;
};

}  // namespace engine
