#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class RectTransform;
}

namespace game {

// The hand that taps where the player should.
class TutorialIndicator : public engine::Component {
public:
	// Beside a point of the screen, in pixels.
	TutorialIndicator& SetPosition(const glm::vec2& targetPosition);
	void AnimateIndicator();
	void PauseAnimation();

protected:
	void Disabled() override { PauseAnimation(); }

private:
	engine::Ref<engine::RectTransform> indicatorRect;
	engine::Tween activeTween;
	BOOST_DESCRIBE_CLASS(TutorialIndicator, (engine::Component), (AnimateIndicator, PauseAnimation), (),
						 (indicatorRect))
};

}  // namespace game
