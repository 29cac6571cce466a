/*
 * Moves the open tab's button to another container and puts the previous one back, each time
 * OnTabChanged is raised.
 */
#include "game/ui/tabs/CustomTabEffect.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "game/ui/tabs/TabController.h"

namespace game {

REGISTER_COMPONENT(CustomTabEffect);

void CustomTabEffect::Created() {
	_tabController->OnTabChanged.Add(this, &CustomTabEffect::OnTabChange);
}

void CustomTabEffect::OnTabChange(int id) {
	// Nothing is highlighted before the first change. The old button goes back first, so opening
	// the same tab again still leaves it highlighted.
	if (_currentHighlited) {
		Dress(*_currentHighlited, false, _normalSprite);
		_currentHighlited->SetParent(_tabContainer);
	}
	engine::Object& button = _tabController->ButtonOf(id)->Owner();
	Dress(button, true, _highlightSprite);
	button.SetParent(_highlightTabContainer);
	_currentHighlited = &button;
}

void CustomTabEffect::Dress(engine::Object& button, bool marked, const engine::Asset<engine::Sprite>& sprite) {
	const auto pictures = button.GetAllInChildren<engine::Picture>(true);
	// A button with fewer than two pictures keeps its look.
	if (pictures.size() < 2) return;
	pictures[0]->SetEnabled(marked);
	if (sprite) pictures[1]->SetSprite(*sprite);
}

}  // namespace game
