#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/TabRow.h"

namespace engine {
class Button;
}

namespace game {

class Tab;

// A row of buttons and a panel for each, of which one is to be seen. Its own button can't be pressed meanwhile.
class TabController : public engine::Component, public engine::TabRow {
public:
	// `CurrentTab` is still the last one while this is raised.
	engine::Event<int> OnTabChanged;
	int CurrentTab() const { return currentTab; }
	engine::Button* ButtonOf(int id) const { return tabsButtons.at(static_cast<std::size_t>(id)); }

	void OpenTab(int id);
	// For a row of buttons without panels.
	void SwitchFunction(int id);
	void CloseAllTabs();
	void SetTutorialInitialTab();

	engine::Selectable* Open() const override;
	engine::Selectable* Neighbour(int step) const override;
	engine::Object* PageOf(const engine::Selectable& tab) const override;

protected:
	void Created() override;

private:
	void RestyleButtons(int id);

	std::vector<engine::Ref<Tab>> tabs;
	std::vector<engine::Ref<engine::Button>> tabsButtons;
	int currentTab = 0;
	int _initialTab = 2;
	bool _initializeOnAwake = false;
	bool _tabless = false;
	BOOST_DESCRIBE_CLASS(TabController, (engine::Component),
						 (OpenTab, SwitchFunction, CloseAllTabs, SetTutorialInitialTab), (),
						 (tabs, tabsButtons, _initialTab, _initializeOnAwake, _tabless))
};

}  // namespace game
