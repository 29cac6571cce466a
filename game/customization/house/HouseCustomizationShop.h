#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/INotifier.h"
#include "game/core/kinds/ShopItems.h"
#include "game/customization/IShop.h"

namespace game {

class HouseCustomizationController;
class HouseCustomizationLoad;
class PlayerData;

// The rules of furnishing: what there is for each place of the house, what the player owns, and what is bought. Many
// items make a level of the house, and a level unlocks better ones.
// What the player chooses in a visit stands in the house at once, and stays there once it is saved.
class HouseCustomizationShop : public engine::Component,
							   public IShop<rules::HouseCustomization, ShopHouseItem>,
							   public INotifier {
public:
	using Place = rules::HouseCustomization;
	using Item = std::shared_ptr<ShopHouseItem>;

	void AddCustomization(Place place, const std::vector<Item>& items);
	void SetPlayerDataProxy(PlayerData& playerData);
	// Puts up what the player has chosen in earlier visits.
	void CallApplyHouseCustomziations();

	std::map<Place, std::vector<Item>> Items;
	int Level() const { return level; }
	int PlayerMoney() const;
	const std::map<Place, std::string>& EquippedCustomization() const;

	// --- an item
	bool CheckIfItemEquipped(const ShopHouseItem& item) const override;
	bool CheckIfItemEquipped(Place place, std::string_view id) const override;
	bool CheckIfItemSelected(std::string_view id) const;
	bool CheckIfItemOwned(const ShopHouseItem& item) const override;
	rules::CustomizationLockedCriteria CheckIfItemLocked(const ShopHouseItem& item) const override;
	bool CheckIfUnlocked(const ShopHouseItem& item) const { return level >= item.level; }
	bool CheckIfCanAfford(const ShopHouseItem& item) const override;
	// Unlocked, affordable, and not the player's yet.
	bool IsOnOffer(const ShopHouseItem& item) const;
	// One that is on offer for the place. Null when there is none.
	const ShopHouseItem* OfferFor(Place place);

	// --- furnishing
	void PreviewItem(const ShopHouseItem& item) override { PreviewItem(item.houseType, item.id); }
	void PreviewItem(Place place, const std::string& id);
	void PreviewSelectItem(Place place);
	void EquipItem(const ShopHouseItem& item) override;
	void SaveCustomData();
	engine::Task<bool> PurchaceItem(const ShopHouseItem& item) override;
	// Furniture never stands in each other's way.
	Place ReturnCustomizationClash(const ShopHouseItem&) const override { return {}; }

	engine::Event<engine::Object&> ItemPreviewed;  // once the thing stands there
	engine::Event<> BoughtCustomization;
	engine::Event<const ShopHouseItem&> EquipNewItem;
	engine::Event<int> OnLevelUpgrade;

	// Nothing is left to buy: the house has reached its last level and filled it.
	bool IsWhole() const;

	bool HasNotifcation() override;

protected:
	void Created() override;

private:
	void TakeOver(const ShopHouseItem& item);
	void IncreaseHousePoint();

	engine::Ref<game::HouseCustomizationLoad> HouseCustomizationLoad;
	engine::Ref<game::HouseCustomizationController> HouseCustomizationController;
	std::map<Place, std::string> selectedItems;
	engine::Ref<PlayerData> playerdataProxy;
	int level = 1;
	BOOST_DESCRIBE_CLASS(HouseCustomizationShop, (engine::Component), (), (),
						 (HouseCustomizationLoad, HouseCustomizationController))
};

}  // namespace game
