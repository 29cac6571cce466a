/*
 * Records the control's layout when created, moves it enlarged to the middle when enabled, and
 * tweens it back once started, after which the component removes itself.
 */
#include "game/onboarding/TutorialObjectUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(TutorialObjectUI);

void TutorialObjectUI::Created() {
	rect = engine::RectTransform::Of(Owner());
	originalScale = Owner().LocalScale();
	originalPosition = rect->AnchoredPosition();
	anchorMin = rect->AnchorMin();
	anchorMax = rect->AnchorMax();
}

void TutorialObjectUI::Enabled() {
	rect->SetAnchors(glm::vec2(0.5f), glm::vec2(0.5f));
	rect->SetAnchoredPosition(glm::vec2(0));
	Owner().SetLocalScale(glm::vec3(5));
}

void TutorialObjectUI::Transition() {
	// The stored position was measured from the original anchors, so these must be back before the
	// tween reads its start and heads for that position.
	rect->SetAnchors(anchorMin, anchorMax);
	engine::ScaleTo(Owner(), originalScale, duration);
	engine::Tween::Between(rect.Get(), rect->AnchoredPosition(), originalPosition, duration,
						   [rect = rect.Get()](const glm::vec2& place) { rect->SetAnchoredPosition(place); })
		.Then([self = engine::Ref(this)] {
			if (!self) return;
			self->OnTweenCompleted();
			self->Destroy();
		});
}

}  // namespace game
