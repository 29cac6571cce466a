#pragma once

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
	TutorialIndicatorBackGround& ReleaseTransform();

private:
	engine::Ref<engine::Canvas> lifted_;
	engine::Ref<engine::Picture> image;
	BOOST_DESCRIBE_CLASS(TutorialIndicatorBackGround, (engine::Component), (), (), (image))
};

}  // namespace game
