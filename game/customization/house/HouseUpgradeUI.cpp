/*
 * Shows or hides the mark of one place by asking the shop whether it has an offer there. Init
 * makes it ask again after each purchase, house level or change of money.
 */
#include "game/customization/house/HouseUpgradeUI.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/HouseCustomizationShop.h"

namespace game {

REGISTER_COMPONENT(HouseUpgradeUI);

void HouseUpgradeUI::Init(HouseCustomizationShop& shop) {
	houseCustomizationShop = &shop;
	shop.BoughtCustomization.Add(this, [this] { SetUpgradeUI(); });
	shop.OnLevelUpgrade.Add(this, [this](int) { SetUpgradeUI(); });
	GlobalEventSystem::Instance->Listen(GEvent::MoneyUpdated, this, [this](const EventData&) { SetUpgradeUI(); });
}

void HouseUpgradeUI::SetUpgradeUI() {
	Show(houseCustomizationShop->OfferFor(_houseType));
}

void HouseUpgradeUI::Show(bool on) {
	// Set before the event, because the group's listener reads IsShown.
	isShown = on;
	_upgradeUI->SetActive(on);
	OnSetUpgradeUI(on);
}

}  // namespace game
