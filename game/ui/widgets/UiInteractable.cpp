/*
 * Keeps an interface object at the projected screen position of a world object.
 */
#include "game/ui/widgets/UiInteractable.h"

#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(UiInteractable);

void UiInteractable::Started() {
	_interactableUI->Owner().SetActive(true);
}

void UiInteractable::LateFrame() {
	if (!cam || !_interactable || !_interactableUI) return;
	// The offset is added after projection, so the gap stays the same at any distance.
	const glm::vec3 place = cam->WorldToScreen(_interactable->Position()) + offset;
	_interactableUI->SetScreenPosition(glm::vec2(place));
}

}  // namespace game
