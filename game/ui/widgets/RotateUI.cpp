/*
 * Moves the element's pivot to its middle at creation, then turns it about z each frame by speed
 * times elapsed time.
 */
#include "game/ui/widgets/RotateUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(RotateUI);

// Around its middle, wherever it is held.
void RotateUI::Created() {
	auto* rect = engine::RectTransform::Of(*_transform);
	if (!rect) return;
	const glm::vec2 middle(0.5f);
	// A new pivot alone would shift the element, so its position moves along: from pivot 0, a
	// width of 100 adds 50.
	rect->SetAnchoredPosition(rect->AnchoredPosition() + (middle - rect->Pivot()) * rect->SizeDelta());
	rect->SetPivot(middle);
}

void RotateUI::Frame() {
	const float angle = glm::radians(_rotSpeed * engine::Clock::Delta());
	_transform->SetLocalRotation(_transform->LocalRotation() * glm::angleAxis(angle, glm::vec3(0, 0, 1)));
}

}  // namespace game
