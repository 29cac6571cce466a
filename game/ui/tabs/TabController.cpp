/*
 * Keeps one tab of a row open and tells listeners of each change. OpenTab swaps panels and
 * buttons, SwitchFunction only buttons. Both call RestyleButtons, which takes the last tab from
 * currentTab and so must run before that moves on.
 */
#include "game/ui/tabs/TabController.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "game/ui/tabs/Tab.h"
#include "game/ui/tabs/TabButton.h"
#include "game/ui/widgets/TextUtility.h"

namespace game {

REGISTER_COMPONENT(Tab);
REGISTER_COMPONENT(TabController);

void TabController::Created() {
	if (_initializeOnAwake && !tabs.empty()) {
		// OpenTab hides only the panel of currentTab; others may still be active.
		CloseAllTabs();
		OpenTab(_initialTab);
	}
	if (_tabless) SwitchFunction(_initialTab);
}

void TabController::OpenTab(int id) {
	const auto show = [this](int tab, bool on) {
		tabs.at(static_cast<std::size_t>(tab))->Owner().SetActive(on);
		ButtonOf(tab)->SetInteractable(!on);
	};
	// Hiding comes first, so that opening the open tab again leaves it visible.
	show(currentTab, false);
	show(id, true);
	RestyleButtons(id);
	OnTabChanged(id);
	currentTab = id;
}

void TabController::RestyleButtons(int id) {
	const engine::Button& last = *ButtonOf(currentTab);
	engine::Button& next = *ButtonOf(id);
	engine::Focus::Current().FollowTab(next);
	if (auto* button = last.Get<TabButton>()) button->SwitchToNormal();
	if (auto* button = next.Get<TabButton>()) button->SwitchToSelected();
	if (auto* text = last.Get<TextUtility>()) text->ChangeToOriginal();
	if (auto* text = next.Get<TextUtility>()) text->OverrideColor();
}

void TabController::SwitchFunction(int id) {
	ButtonOf(currentTab)->SetInteractable(true);
	RestyleButtons(id);
	// Listeners find CurrentTab already changed here, whereas OpenTab changes it after them.
	currentTab = id;
	ButtonOf(id)->SetInteractable(false);
	OnTabChanged(id);
}

void TabController::CloseAllTabs() {
	for (const auto& tab : tabs) tab->Owner().SetActive(false);
}

engine::Selectable* TabController::Open() const {
	return ButtonOf(currentTab);
}

// Past those that are locked.
engine::Selectable* TabController::Neighbour(int step) const {
	// The step must not be 0. From tab 1 with step 1, a locked tab 2 is passed over for 3.
	for (int tab = currentTab + step; tab >= 0 && tab < std::ssize(tabsButtons); tab += step) {
		if (ButtonOf(tab)->IsReachedByKeys()) return ButtonOf(tab);
	}
	return nullptr;
}

engine::Object* TabController::PageOf(const engine::Selectable& tab) const {
	const auto button = std::ranges::find(tabsButtons, &tab, &engine::Ref<engine::Button>::Get);
	const auto number = static_cast<std::size_t>(button - tabsButtons.begin());
	// An unlisted button gets the number after the last, which yields null unless panels outnumber
	// buttons.
	return number < tabs.size() ? &tabs[number]->Owner() : nullptr;
}

void TabController::SetTutorialInitialTab() {
	_initialTab = 1;
	OpenTab(1);
}

}  // namespace game
