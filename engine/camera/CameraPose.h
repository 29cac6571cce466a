#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

// Where a camera stands, where it looks, and how much it sees.
struct CameraPose {
	glm::vec3 position{0};
	glm::quat rotation{1, 0, 0, 0};
	float fieldOfView = 60;  // degrees
};

inline CameraPose Mix(const CameraPose& from, const CameraPose& to, float part) {
	return {glm::mix(from.position, to.position, part), glm::slerp(from.rotation, to.rotation, part),
			glm::mix(from.fieldOfView, to.fieldOfView, part)};
}

}  // namespace engine
