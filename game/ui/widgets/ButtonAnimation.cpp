/*
 * Shrinks the element on a press and lets it grow back to full size.
 */
#include "game/ui/widgets/ButtonAnimation.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "game/core/GameSettings.h"

namespace game {

REGISTER_COMPONENT(ButtonAnimation);

void ButtonAnimation::PointerDown(const engine::PointerEvent&) {
	pressing_.Complete();  // so that a second press finds it as it was
	const bool arabic = GameSettings::Instance && GameSettings::Instance->GetCurrentLanguage() == Language::Arabic;
	// Only an x of exactly -1 counts as mirrored, so the last animation has to be completed first;
	// at -0.8 the element would flip over.
	const bool mirrored = arabic && Owner().LocalScale().x == -1;
	pressing_ = engine::Sequence(this)
					.Append(ScaleTo(Owner(), mirrored ? scaleDownRTL : scaleDownLTR, duration))
					.Append(ScaleTo(Owner(), mirrored ? originalScaleRTL : originalScaleLTR, duration));
}

}  // namespace game
