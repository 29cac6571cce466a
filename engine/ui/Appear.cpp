/*
 * Each time the element is enabled it is made transparent and a little small, then two tweens in
 * real time grow it and fade it in; disabling it jumps both to their end.
 */
#include "engine/ui/Appear.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/InterfaceTweens.h"

namespace engine {

REGISTER_COMPONENT(Appear);

void Appear::Enabled() {
	CanvasGroup& group = Owner().GetOrAdd<CanvasGroup>();
	group.SetAlpha(0);
	Owner().SetLocalScale(glm::vec3(scale));
	growing_ = ScaleTo(Owner(), 1, seconds).With(Ease::OutBack).InRealTime();
	// With 0.22 seconds the fade is over after about 0.13, before the growth.
	fading_ = FadeTo(group, 1, seconds * 0.6f).InRealTime();
}

// Whoever hides it half-way finds it whole the next time.
void Appear::Disabled() {
	growing_.Complete();
	fading_.Complete();
}

}  // namespace engine
