/*
 * Marks a tab as chosen or not by its icon's colour and its shadow; either may be missing.
 */
#include "game/ui/widgets/TabButton.h"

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

}  // namespace game
