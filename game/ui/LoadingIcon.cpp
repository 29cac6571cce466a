/*
 * Turns _rect endlessly with a single tween, begun by Show or, with turnsByItself, on enabling.
 */
#include "game/ui/LoadingIcon.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(LoadingIcon);

void LoadingIcon::Enabled() {
	if (turnsByItself) Turn();
}

void LoadingIcon::Disabled() {
	_rotationTween.Kill();
}

void LoadingIcon::Show() {
	_rect->Owner().SetActive(true);
	Turn();
}

void LoadingIcon::Turn() {
	// Show can come while a turn is running already; two tweens would then drive the same
	// rotation.
	_rotationTween.Kill();
	_rotationTween = TurnBy(_rect->Owner(), {0, 0, -360}, rotationDuration)
						 .With(rotationCurve)
						 .Repeat(engine::Tween::Endless, engine::Loop::Incremental)
						 .InRealTime();
}

void LoadingIcon::Hide() {
	_rotationTween.Kill();
	// Back to no rotation, so that the next Show doesn't begin at a slant.
	_rect->Owner().SetLocalRotation(glm::quat(1, 0, 0, 0));
	_rect->Owner().SetActive(false);
}

}  // namespace game
