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
	flight_.Kill();
	engine::Object& clip = _rect->Owner();
	engine::Sequence flight(this);
	flight.Append(MoveTo(clip, computerImage->Position(), moveDuration).With(animCurve));
	if (withFade) flight.Join(FadeTo(*_image, 0, moveDuration).With(fadeCurve));
	if (withScale) flight.Join(ScaleTo(clip, 0, moveDuration).With(scaleCurve));
	flight_ = flight;
}

void VideoClipUIAnimation::ResetAnimation() {
	flight_.Kill();
	_rect->Owner().SetLocalScale(originalScale);
	_rect->SetAnchoredPosition({0, 0});
	_image->SetColour(originalColor);
	if (missionWinUI) missionWinUI->SetActive(false);
	Owner().Root().SetActive(false);
}

}  // namespace game
