/*
 * Lights a room's mark while at least one of its places has its own mark lit. Created connects the
 * marks to the shop, and the group listens to them only while enabled.
 */
#include "game/customization/house/HouseUpgradeUIGroup.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/customization/house/HouseCustomizationShop.h"
#include "game/customization/house/HouseUpgradeUI.h"

namespace game {

REGISTER_COMPONENT(HouseUpgradeUIGroup);

void HouseUpgradeUIGroup::Created() {
	auto* shop = engine::World::Current().Find<HouseCustomizationShop>(true);
	for (const auto& mark : _houseUpgradeUI) mark->Init(*shop);
}

void HouseUpgradeUIGroup::Enabled() {
	for (const auto& mark : _houseUpgradeUI) {
		mark->OnSetUpgradeUI.Add(this, &HouseUpgradeUIGroup::SetUpgradeUI);
		// Asked after subscribing, so that the answer reaches the group and replaces a state that
		// went stale while it was disabled.
		mark->SetUpgradeUI();
	}
}

void HouseUpgradeUIGroup::Disabled() {
	for (const auto& mark : _houseUpgradeUI) {
		if (mark) mark->OnSetUpgradeUI.Remove(this, &HouseUpgradeUIGroup::SetUpgradeUI);
	}
}

void HouseUpgradeUIGroup::SetUpgradeUI(bool reported) {
	// One lit mark is enough; a report of false still needs a look at the others.
	isShown = reported || std::any_of(_houseUpgradeUI.begin(), _houseUpgradeUI.end(),
									  [](const auto& mark) { return mark->IsShown(); });
	_upgradeUI->SetActive(isShown);
}

}  // namespace game
