#pragma once

#include <glm/glm.hpp>

namespace engine {

class Collider;

// Two colliders that touch, as one of them sees it.
struct Contact {
	Collider& own;
	Collider& other;
	glm::vec3 point;
	glm::vec3 normal;            // away from the other
	glm::vec3 relativeVelocity;  // of the other as seen from here, before they met; m/s
};

}  // namespace engine
