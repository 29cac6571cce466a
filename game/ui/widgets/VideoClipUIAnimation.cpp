/*
 * Flies a picture from its home in the layout to a world object, fading and shrinking on the way
 * if asked. Enabling starts it, and both starting and resetting go through PutBack first.
 */
#include "game/ui/widgets/VideoClipUIAnimation.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(VideoClipUIAnimation);

void VideoClipUIAnimation::StartAnimation() {
	PutBack();
	engine::Object& clip = _rect->Owner();
	engine::Sequence flight(this);
	flight.Append(
		engine::Tween::Between(this, 0.f, 1.f, moveDuration, [this](float part) { Fly(part); }).With(animCurve));
	// Joined tweens run beside the flight and last as long as it does.
	if (withFade) flight.Join(FadeTo(*_image, 0, moveDuration).With(fadeCurve));
	if (withScale) flight.Join(ScaleTo(clip, 0, moveDuration).With(scaleCurve));
	flight_ = flight;
}

// What it lies on may still be growing and finding its place.
void VideoClipUIAnimation::Fly(float part) {
	// Each step starts again from home: at part 0.25 the clip is a quarter of the way from there.
	_rect->SetAnchoredPosition({0, 0});
	engine::Object& clip = _rect->Owner();
	clip.SetPosition(glm::mix(clip.Position(), computerImage->Position(), part));
}

void VideoClipUIAnimation::PutBack() {
	// A flight still running would overwrite the values restored below.
	flight_.Kill();
	_rect->Owner().SetLocalScale(originalScale);
	_rect->SetAnchoredPosition({0, 0});
	_image->SetColour(originalColor);
}

void VideoClipUIAnimation::ResetAnimation() {
	PutBack();
	if (missionWinUI) missionWinUI->SetActive(false);
	Owner().Root().SetActive(false);
}

}  // namespace game
