#pragma once

#include <glm/glm.hpp>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"

namespace engine {
class Canvas;
class Picture;
}  // namespace engine

namespace game {

// Darkens the whole screen but one control, which stays in reach.
class TutorialIndicatorBackGround : public engine::Component {
public:
	TutorialIndicatorBackGround& EnableBackgroundImage(bool enabled);
	// Lifts a control above the dark, where it is; one at a time.
	TutorialIndicatorBackGround& SetBackgroundImageAsParent(engine::Object& control);
	// Darkens only what lies below it there.
	TutorialIndicatorBackGround& SetBackGroundImageAsChild(engine::Object& parent, bool needsChildChange,
														   int childIndex);
	TutorialIndicatorBackGround& SetScale(const glm::vec2& scale);
	TutorialIndicatorBackGround& SetBackgroundImageColor(const engine::Colour& colour);
	TutorialIndicatorBackGround& ReleaseTransform();
	void ResetBackground();
	void Stretch();

private:
	engine::Ref<engine::Canvas> lifted_;
	engine::Ref<engine::Picture> image;
	BOOST_DESCRIBE_CLASS(TutorialIndicatorBackGround, (engine::Component), (), (), (image))
};

}  // namespace game
