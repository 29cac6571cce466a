#pragma once

#include <glm/glm.hpp>

#include <limits>

namespace engine {

// The smallest upright box round something. Empty until a point is added.
struct Bounds {
	glm::vec3 low{std::numeric_limits<float>::max()};
	glm::vec3 high{std::numeric_limits<float>::lowest()};

	bool IsEmpty() const { return low.x > high.x; }
	glm::vec3 Centre() const { return (low + high) * 0.5f; }
	glm::vec3 Size() const { return IsEmpty() ? glm::vec3(0) : high - low; }

	void Add(const glm::vec3& point) {
		low = glm::min(low, point);
		high = glm::max(high, point);
	}
	void Add(const Bounds& other) {
		low = glm::min(low, other.low);
		high = glm::max(high, other.high);
	}
	// Of the same thing after it was moved, turned or scaled.
	Bounds Moved(const glm::mat4& way) const {
		if (IsEmpty()) return {};
		const glm::vec3 centre(way * glm::vec4(Centre(), 1));
		const glm::vec3 half = Size() * 0.5f;
		const glm::vec3 reach = glm::abs(glm::vec3(way[0])) * half.x + glm::abs(glm::vec3(way[1])) * half.y +
								glm::abs(glm::vec3(way[2])) * half.z;
		return {centre - reach, centre + reach};
	}
};

}  // namespace engine
