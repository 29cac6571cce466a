/*
 * Starts an endless move whenever the element is enabled and kills it when disabled.
 */
#include "game/ui/Floating.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"

namespace game {

REGISTER_COMPONENT(Floating);

void Floating::Enabled() {
	constexpr float UntilPlaced = 0.05f;  // the layout settles first
	// The longer wait wins: after = 0 still waits 0.05 seconds, after = 2 waits 2.
	drift_ = MoveLocalTo(Owner(), glm::vec3(by, 0), seconds)
				 .By()
				 .With(comesBack ? engine::Ease::InOutSine : engine::Ease::Linear)
				 .After(std::max(after, UntilPlaced))
				 .Repeat(engine::Tween::Endless, comesBack ? engine::Loop::Yoyo : engine::Loop::Restart);
}

void Floating::Disabled() {
	drift_.Kill();
}

}  // namespace game
