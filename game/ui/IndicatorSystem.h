#pragma once

#include "engine/scene/Component.h"

namespace game {

class TutorialIndicator;
class TutorialIndicatorBackGround;

// Shows the player what to touch next: one pointing hand, and one dimmer that leaves a single control bright.
class IndicatorSystem : public engine::Component {
public:
	// Made when first asked for; stays across scenes.
	static IndicatorSystem& Instance();

	// In pixels of the screen.
	TutorialIndicator& SetIndicatorPosition(const glm::vec2& targetPosition);
	TutorialIndicatorBackGround& SetBackgroundImageAsParent(engine::Object& control);
	TutorialIndicatorBackGround& EnableBackgroundImage(bool enabled);
	void End();

private:
	static inline engine::Ref<IndicatorSystem> instance_;
	engine::Ref<TutorialIndicator> tutorialIndicator;
	engine::Ref<TutorialIndicatorBackGround> background;
	BOOST_DESCRIBE_CLASS(IndicatorSystem, (engine::Component), (End), (), (tutorialIndicator, background))
};

}  // namespace game
