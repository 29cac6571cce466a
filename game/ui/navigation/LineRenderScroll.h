#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {
class LineRenderer;
}

namespace game {

// A guiding line whose dashes run along it while it is active.
class LineRenderScroll : public engine::Component {
public:
	void ActivateScroll();
	void StopScroll();

protected:
	void Created() override;
	void Frame() override;

private:
	engine::Ref<engine::LineRenderer> line_;
	glm::vec2 scroll{0};
	float scrollSpeed = 10;  // dashes a second
	std::vector<engine::Colour> activeColor{engine::Colour::White()};
	std::vector<engine::Colour> disabledColor{engine::Colour::White().WithAlpha(0.3f)};
	BOOST_DESCRIBE_CLASS(LineRenderScroll, (engine::Component), (ActivateScroll, StopScroll), (),
						 (scrollSpeed, activeColor, disabledColor))
};

}  // namespace game
