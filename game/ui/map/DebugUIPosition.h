#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// Shows developers where an element is, in the lower left of the screen.
class DebugUIPosition : public engine::Component {
protected:
	void Created() override;
	void Frame() override;

private:
	engine::Label& AddLine(float y);
	glm::vec3 worldPosition{0};
	glm::vec2 rectPosition{0};
	engine::Ref<engine::Label> world_;
	engine::Ref<engine::Label> rect_;
	BOOST_DESCRIBE_CLASS(DebugUIPosition, (engine::Component), (), (), (worldPosition, rectPosition))
};

}  // namespace game
