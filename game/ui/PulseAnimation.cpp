/*
 * Scales its owner up and back with one endless tween from enabling to disabling.
 */
#include "game/ui/PulseAnimation.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"

namespace game {

REGISTER_COMPONENT(PulseAnimation);

void PulseAnimation::Enabled() {
	pulse_ = ScaleTo(Owner(), size, seconds)
				 .With(engine::Ease::InOutSine)
				 .Repeat(engine::Tween::Endless, engine::Loop::Yoyo)
				 .InRealTime();
}

void PulseAnimation::Disabled() {
	pulse_.Kill();
	// The tween may stop halfway, at 1.03 say, and the next pulse should start from 1.
	Owner().SetLocalScale(glm::vec3(1));
}

}  // namespace game
