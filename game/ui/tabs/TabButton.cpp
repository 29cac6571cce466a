#include "game/ui/tabs/TabButton.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(TabButton);

void TabButton::SwitchToSelected() {
	if (_icon) _icon->SetColour(_selectedColor);
	if (_shadw) _shadw->Owner().SetActive(true);
}

void TabButton::SwitchToNormal() {
	if (_icon) _icon->SetColour(_normalColor);
	if (_shadw) _shadw->Owner().SetActive(false);
}

// An open tab can't be pressed, but it isn't locked: it keeps its colours.
void TabButton::LateFrame() {
	const bool isOpen = _shadw && _shadw->Owner().IsActive();
	if (auto* button = isOpen ? Get<engine::Graphic>() : nullptr) button->feel = {};
}

}  // namespace game
