/*
 * Holds the items for each place and answers what is unlocked, owned, affordable and chosen.
 * SetPlayerDataProxy has to come before questions about money or ownership, since those go
 * straight to the player data. Choices are made in selectedItems, a working copy, and reach the
 * player data and the backend through SaveCustomData. A purchase goes to the backend first;
 * TakeOver then books it here and tells the listeners.
 */
#include "game/customization/house/HouseCustomizationShop.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/customization/house/HouseCustomizationController.h"
#include "game/customization/house/HouseCustomizationLoad.h"
#include "rules/DataKeys.h"

namespace game {

REGISTER_COMPONENT(HouseCustomizationShop);

using rules::CustomizationLockedCriteria;

void HouseCustomizationShop::Created() {
	// The loader asks this before it lets a model go, so what is selected for some place stays
	// loaded.
	HouseCustomizationLoad->SelectedCheck = [this](const std::string& id) { return CheckIfItemSelected(id); };
}

void HouseCustomizationShop::AddCustomization(Place place, const std::vector<Item>& items) {
	std::vector<Item>& all = Items[place];
	// Appends without looking for duplicates; an item added twice is listed twice.
	all.insert(all.end(), items.begin(), items.end());
}

void HouseCustomizationShop::SetPlayerDataProxy(PlayerData& playerData) {
	playerdataProxy = &playerData;
	// A copy, so that choosing something leaves the player data alone until it is saved.
	selectedItems = playerData.equippedHouseCustomization;
	level = playerData.GetHouseLevel();
}

void HouseCustomizationShop::CallApplyHouseCustomziations() {
	HouseCustomizationLoad->LoadHouseCustomization(EquippedCustomization(), *HouseCustomizationController);
}

int HouseCustomizationShop::PlayerMoney() const {
	return playerdataProxy->Money();
}

const std::map<rules::HouseCustomization, std::string>& HouseCustomizationShop::EquippedCustomization() const {
	return playerdataProxy->equippedHouseCustomization;
}

// --- an item

bool HouseCustomizationShop::CheckIfItemEquipped(const ShopHouseItem& item) const {
	return CheckIfItemEquipped(item.houseType, item.id);
}

bool HouseCustomizationShop::CheckIfItemEquipped(Place place, std::string_view id) const {
	const auto selected = selectedItems.find(place);
	// Compares with the working copy, so an item counts as equipped as soon as it is chosen, even
	// before saving.
	return selected != selectedItems.end() && selected->second == id;
}

bool HouseCustomizationShop::CheckIfItemSelected(std::string_view id) const {
	// Looks through all places, because the loader's history knows items by id alone.
	return std::any_of(selectedItems.begin(), selectedItems.end(), [&](const auto& item) { return item.second == id; });
}

bool HouseCustomizationShop::CheckIfItemOwned(const ShopHouseItem& item) const {
	return playerdataProxy->CheckIfHouseItemOwned(item.houseType, item.id);
}

CustomizationLockedCriteria HouseCustomizationShop::CheckIfItemLocked(const ShopHouseItem& item) const {
	return item.customizationLockedCriteria;
}

bool HouseCustomizationShop::CheckIfCanAfford(const ShopHouseItem& item) const {
	return playerdataProxy->CanAfford(item.price);
}

bool HouseCustomizationShop::IsOnOffer(const ShopHouseItem& item) const {
	// At level 2, an item of level 3 fails at once, however much money there is; one of level 2
	// that isn't owned is decided by its price.
	return CheckIfUnlocked(item) && !CheckIfItemOwned(item) && CheckIfCanAfford(item);
}

const ShopHouseItem* HouseCustomizationShop::OfferFor(Place place) {
	// The lookup adds an empty list for a place without items, which is why this can't be const.
	const std::vector<Item>& items = Items[place];
	const auto found = std::ranges::find_if(items, [this](const Item& item) { return IsOnOffer(*item); });
	return found == items.end() ? nullptr : found->get();
}

bool HouseCustomizationShop::IsWhole() const {
	// A place without items counts as filled, and so does a shop without places.
	return std::ranges::all_of(Items, [this](const auto& place) {
		return std::ranges::all_of(place.second, [this](const Item& item) { return CheckIfItemOwned(*item); });
	});
}

bool HouseCustomizationShop::HasNotifcation() {
	// May be asked before there is player data. OfferFor gets keys that the map already has, so it
	// adds nothing while the map is being walked.
	return playerdataProxy && std::ranges::any_of(Items, [this](const auto& place) { return OfferFor(place.first); });
}

// --- furnishing

void HouseCustomizationShop::PreviewItem(Place place, const std::string& id) {
	if (id.find("None") == std::string::npos) {
		return HouseCustomizationLoad->LoadItem(
			place, id, *HouseCustomizationController, [shop = engine::Ref<HouseCustomizationShop>(this), place] {
				// The loader calls this after the controller has put the thing up, so Shown has
				// something to give. The shop itself may be gone by then.
				if (shop) shop->ItemPreviewed(*shop->HouseCustomizationController->Shown(place));
			});
	}
	// Cancelled before the place is cleared, or a load still under way could fill it again.
	HouseCustomizationLoad->CancelItem(place);
	HouseCustomizationController->RemoveHouseCustomization(place);
}

void HouseCustomizationShop::PreviewSelectItem(Place place) {
	const auto selected = selectedItems.find(place);
	// Without a choice the place is emptied, by the same path as an item called "None".
	PreviewItem(place, selected != selectedItems.end() ? selected->second : "None");
}

void HouseCustomizationShop::EquipItem(const ShopHouseItem& item) {
	// Set before the event, so that listeners who ask already find the item equipped. It lasts
	// beyond this visit only after SaveCustomData.
	selectedItems[item.houseType] = item.id;
	EquipNewItem(item);
}

void HouseCustomizationShop::SaveCustomData() {
	playerdataProxy->equippedHouseCustomization = selectedItems;
	PlayFabController::UpdatePlayfabPlayerData(ConstStrings::PlayerDataKeys::EquipedHouseCustomization, selectedItems);
}

engine::Task<bool> HouseCustomizationShop::PurchaceItem(const ShopHouseItem& item) {
	// The item is copied into the callback, which may run after the caller's reference has ended.
	return PlayFabController::BuyInventoryHouseItem(item, [shop = engine::Ref<HouseCustomizationShop>(this), item] {
		if (shop) shop->TakeOver(item);
	});
}

// The item is granted.
void HouseCustomizationShop::TakeOver(const ShopHouseItem& item) {
	GlobalEventSystem::Instance->CallEvent(GEvent::HouseUpgraded);
	// These two places get the large effect on top of the normal one.
	const bool isLarge = item.houseType == Place::MF || item.houseType == Place::MB;
	if (isLarge) HouseCustomizationLoad->LoadItemVFX(true, item.houseType, HouseCustomizationController);
	HouseCustomizationLoad->LoadItemVFX(false, item.houseType, HouseCustomizationController);
	playerdataProxy->DetuctMoney(item.price);
	playerdataProxy->AddHouseItemToOwned(item.houseType, item.id);
	// Comes after money and ownership are booked: the house list answers by asking IsOnOffer
	// again, and would otherwise still offer what was just bought.
	BoughtCustomization();
	IncreaseHousePoint();
	FirebaseAnalyticsClient::LogEvent(EventName::Upgraded_House_Equipment,
									  {{"Category", engine::EnumName(item.houseType)},
									   {"Item", item.id},
									   {"Level Reached", playerdataProxy->GetHouseLevel()}},
									  true);
}

void HouseCustomizationShop::IncreaseHousePoint() {
	// Points at 0 right after an item was added are taken as a level just reached; at 3 points,
	// say, nothing happens.
	if (playerdataProxy->GetHousePoints() != 0) return;
	// Stored before OnLevelUpgrade, since its listeners ask CheckIfUnlocked, which compares with
	// this number.
	level = playerdataProxy->GetHouseLevel();
	FirebaseAnalyticsClient::LogEvent(EventName::Upgaded_House_Level, {{"LevelReached", level}}, true);
	OnLevelUpgrade(level);
}

}  // namespace game
