#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}

namespace game {

// Lets a control fly from the middle of the screen to its place, large at first. Then it is as if it had never been.
class TutorialObjectUI : public engine::Component {
public:
	engine::Event<> OnTweenCompleted;

protected:
	void Created() override;
	void Enabled() override;
	void Started() override { Transition(); }

private:
	void Transition();

	engine::Ref<engine::RectTransform> rect;
	glm::vec3 originalScale{1};
	glm::vec2 originalPosition{0};
	glm::vec2 anchorMin{0};
	glm::vec2 anchorMax{0};
	float duration = 2;  // seconds
	BOOST_DESCRIBE_CLASS(TutorialObjectUI, (engine::Component), (), (), (duration))
};

}  // namespace game
