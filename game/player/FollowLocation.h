#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace game {

// Keeps its object at another one's place, or so far beside it. An element of the interface keeps to where the screen
// shows that place, as large as if it stood there.
class FollowLocation : public engine::Component {
public:
	engine::Ref<engine::Object> Target;
	glm::vec3 Offset{0};

protected:
	void Frame() override;
	void LateFrame() override;

private:
	void FollowOnScreen(const glm::vec3& place);

	float metres_ = 1;  // the height of an element of the interface
	BOOST_DESCRIBE_CLASS(FollowLocation, (engine::Component), (Target, Offset), (), (metres_))
};

}  // namespace game
