/*
 * Keeps a number within its bounds and shows it by moving the anchors of the fill and the handle.
 * Pointer and arrow keys both end in SetValue, which limits and rounds, shows the result and then
 * notifies.
 */
#include "engine/ui/Slider.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(Slider);

void Slider::SetValue(float number) {
	const float before = value;
	SetWithoutNotify(number);
	// Compared after limiting and rounding: with whole numbers, 3.2 on a value of 3 notifies
	// nobody.
	if (value != before) OnChanged(value);
}

void Slider::SetWithoutNotify(float number) {
	// Clamping needs a lower bound that isn't above the upper one; if they are reversed, the
	// result is lowest.
	number = std::clamp(number, lowest, std::max(lowest, highest));
	value = wholeNumbers ? std::round(number) : number;
	Show();
}

void Slider::SetBounds(float low, float high) {
	lowest = low;
	highest = high;
	SetWithoutNotify(value);
}

void Slider::PointerDown(const PointerEvent& event) {
	Selectable::PointerDown(event);
	if (IsInteractable()) Follow(event.place);
}

void Slider::Follow(const glm::vec2& place) {
	if (!IsInteractable()) return;
	// The line is what the handle, or else the fill, moves in.
	const RectTransform* moving = handle ? handle.Get() : fill.Get();
	const RectTransform* line = moving ? moving->Parent() : nullptr;
	if (!line) line = RectTransform::Of(Owner());
	if (!line) return;
	const glm::vec2 part = line->FromScreen(place) / glm::max(line->Size(), 1.0f);
	SetPart(std::clamp(upright ? part.y : line->IsMirrored() ? 1 - part.x : part.x, 0.0f, 1.0f));
}

bool Slider::TakesMove(const glm::vec2& direction) {
	const RectTransform* rect = RectTransform::Of(Owner());
	const float way = upright ? direction.y : rect && rect->IsMirrored() ? -direction.x : direction.x;
	// A move across the line isn't taken, so the focus can go on.
	if (way == 0) return false;
	// Without whole numbers a move is a twentieth of the range, 0.05 between 0 and 1.
	SetValue(value + way * (wholeNumbers ? 1 : (highest - lowest) / 20));
	return true;
}

void Slider::Show() {
	const float part = Part();
	const int axis = upright ? 1 : 0;
	// Show runs every LateFrame, so anchors are written only when they differ.
	if (fill && fill->AnchorMax()[axis] != part) {
		glm::vec2 end = fill->AnchorMax();
		end[axis] = part;
		fill->SetAnchors(fill->AnchorMin(), end);
	}
	if (handle && handle->AnchorMin()[axis] != part) {
		glm::vec2 from = handle->AnchorMin(), to = handle->AnchorMax();
		from[axis] = to[axis] = part;
		handle->SetAnchors(from, to);
	}
}

}  // namespace engine
