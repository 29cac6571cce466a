#pragma once

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace engine {
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

// A clip that flies off to the player's computer each time it is shown.
class VideoClipUIAnimation : public engine::Component {
public:
	void StartAnimation();
	// And hides the screen that it lies on.
	void ResetAnimation();

protected:
	void Enabled() override { StartAnimation(); }

private:
	void Fly(float part);
	void PutBack();

	glm::vec3 originalScale{1};
	engine::Colour originalColor = engine::Colour::White();
	engine::Ref<engine::RectTransform> _rect;
	engine::Ref<engine::Picture> _image;
	engine::Ref<engine::Object> computerImage;
	float moveDuration = 1;  // seconds
	engine::Curve animCurve;
	engine::Curve fadeCurve;
	engine::Curve scaleCurve;
	bool withScale = true;
	bool withFade = true;
	engine::Ref<engine::Object> missionWinUI;
	engine::Tween flight_;
	BOOST_DESCRIBE_CLASS(VideoClipUIAnimation, (engine::Component), (StartAnimation, ResetAnimation), (),
						 (originalScale, originalColor, _rect, _image, computerImage, moveDuration, animCurve,
						  fadeCurve, scaleCurve, withScale, withFade, missionWinUI))
};

}  // namespace game
