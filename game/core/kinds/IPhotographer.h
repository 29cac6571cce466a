#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <memory>

namespace engine {
struct Sprite;
}

namespace game {

// Takes photos of the city from anywhere in it.
class IPhotographer {
public:
	virtual ~IPhotographer() = default;
	// Empty when there is nothing to draw with.
	virtual std::shared_ptr<const engine::Sprite> Photograph(const glm::vec3& position, const glm::quat& rotation) = 0;
};

}  // namespace game
