#pragma once

#include <map>

#include "engine/animation/AnimationClip.h"
#include "engine/scene/Object.h"

namespace engine {

// The parts of a thing that clips move, and where they stood before.
class MovedParts {
public:
	// Puts them where the clip has them after so many seconds.
	void Move(Object& whole, const AnimationClip& clip, float seconds);
	void PutBack();

private:
	struct Part {
		Ref<Object> object;
		glm::vec3 position{0};
		glm::quat rotation{1, 0, 0, 0};
		glm::vec3 scale{1};
		std::optional<glm::vec2> anchored;  // of an element of the interface: its authored place
	};
	Part& At(Object& whole, const std::string& path);
	static void Place(const Part& part, const glm::vec3& offset);

	std::map<std::string, Part> parts_;
};

// "Image.fill" names a field of a component of the object. False when there is no such component.
bool SetFieldOf(Object& object, std::string_view field, const Json& value);

}  // namespace engine
