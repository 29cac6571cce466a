#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

// Keeps its object at another one's place, or so far beside it.
class FollowLocation : public engine::Component {
public:
	engine::Ref<engine::Object> Target;
	glm::vec3 Offset{0};

private:
	void Frame() override;

	BOOST_DESCRIBE_CLASS(FollowLocation, (engine::Component), (Target, Offset), (), ())
};

}  // namespace game
