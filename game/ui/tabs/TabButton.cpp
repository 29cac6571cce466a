/*
 * Colours the icon and toggles _shadw as its tab opens and closes, while LateFrame decides how
 * button and icon look when they can't be pressed.
 */
#include "game/ui/tabs/TabButton.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Selectable.h"

namespace game {

REGISTER_COMPONENT(TabButton);

namespace {

constexpr engine::Graphic::Feel Faint{.tint = engine::Colour::White().WithAlpha(0.35f), .pressed = 0, .grey = 1};

}  // namespace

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
	// _shadw doubles as the record of being open, as SwitchToSelected and SwitchToNormal set it.
	const bool isOpen = _shadw && _shadw->Owner().IsActive();
	if (auto* button = isOpen ? Get<engine::Graphic>() : nullptr) button->feel = {};
	const auto* control = Get<engine::Selectable>();
	// A button without a Selectable never counts as locked.
	const bool isLocked = !isOpen && control && !control->IsInteractable();
	if (_icon) _icon->feel = isLocked ? Faint : engine::Graphic::Feel{};
}

}  // namespace game
