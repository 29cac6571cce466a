/*
 * Moves a press from button to button under a dragging finger. The component where the drag began
 * follows it to the end and tells the press handlers beside each SlidesOn it reaches.
 */
#include "game/player/controls/SlidesOn.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Pointers.h"

namespace game {

REGISTER_COMPONENT(SlidesOn);

void SlidesOn::DragBegan(const engine::PointerEvent&) {
	pressed_ = this;
}

void SlidesOn::Dragged(const engine::PointerEvent& event) {
	const engine::Object* under = engine::Pointers::Current().Meant(event.place);
	auto* reached = under ? under->GetInParents<SlidesOn>() : nullptr;
	// Over a gap nothing changes, so the last button stays pressed until another is reached or the
	// drag ends.
	if (!reached || pressed_.Get() == reached) return;
	if (pressed_) pressed_->Tell(false, event);
	pressed_ = reached;
	reached->Tell(true, event);
}

void SlidesOn::DragEnded(const engine::PointerEvent& event) {
	if (pressed_) pressed_->Tell(false, event);
	pressed_ = nullptr;
}

// Nobody hears of a finger on something hidden.
void SlidesOn::Disabled() {
	// Without a drag pressed_ is empty, and nobody is told anything.
	DragEnded({});
}

void SlidesOn::Tell(bool down, const engine::PointerEvent& event) const {
	for (auto* button : Owner().GetAll<engine::PressHandler>())
		down ? button->PointerDown(event) : button->PointerUp(event);
}

}  // namespace game
