/*
 * Slides the list's spacing from its start to its target, ending a slide still under way so that
 * two don't compete.
 */
#include "game/ui/widgets/UIAnimTween.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/LayoutGroup.h"

namespace game {

REGISTER_COMPONENT(UIAnimTween);

void UIAnimTween::PlayTween() {
	sliding_.Kill();
	sliding_ = engine::Tween::Between(this, startSpacing, _targetSpacing, duration, [this](float spacing) {
		if (layout) layout->SetSpacing(spacing);
	});
}

}  // namespace game
