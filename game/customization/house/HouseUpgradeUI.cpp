#include "game/customization/house/HouseUpgradeUI.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/HouseCustomizationShop.h"

namespace game {

REGISTER_COMPONENT(HouseUpgradeUI);

void HouseUpgradeUI::Init(HouseCustomizationShop& shop) {
	houseCustomizationShop = &shop;
	shop.BoughtCustomization.Add(this, [this] { SetUpgradeUI(); });
	shop.OnLevelUpgrade.Add(this, [this](int level) { SetUpgradeUI(level); });
	GlobalEventSystem::Instance->Listen(GEvent::MoneyUpdated, this, [this](const EventData&) { SetUpgradeUI(); });
}

void HouseUpgradeUI::SetUpgradeUI() {
	const auto& items = houseCustomizationShop->Items[_houseType];
	Show(std::any_of(items.begin(), items.end(),
					 [this](const auto& item) { return houseCustomizationShop->IsOnOffer(*item); }));
}

// The list has an item for each level.
void HouseUpgradeUI::SetUpgradeUI(int houseLevel) {
	const auto& items = houseCustomizationShop->Items[_houseType];
	if (houseLevel < 1 || houseLevel > static_cast<int>(items.size())) return;
	const ShopHouseItem& item = *items[static_cast<std::size_t>(houseLevel) - 1];
	if (!houseCustomizationShop->CheckIfUnlocked(item) || houseCustomizationShop->CheckIfItemOwned(item)) return;
	Show(houseCustomizationShop->CheckIfCanAfford(item));
}

void HouseUpgradeUI::Show(bool on) {
	isShown = on;
	_upgradeUI->SetActive(on);
	OnSetUpgradeUI(on);
}

}  // namespace game
