#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "rules/Catalogue.h"

namespace game {

struct ShopItem;
struct ShopItemBase;

// What the player holds of clothes and emotes, and which of them are new: owned, but not looked at yet.
// The new ones are remembered on this machine, the rest comes with every login.
class Inventory {
public:
	static constexpr const char* NewCustomizationsKey = "NewCustomizationsKey";

	// Null when the player holds none.
	std::shared_ptr<ShopItemBase> GetInventoryCustomizationData(std::string_view id) const;
	int GetCustomizationItemShards(std::string_view id) const;
	void UpdateCustomizationItemShards(const std::string& id, std::shared_ptr<ShopItemBase> item);
	bool HasStoreBundle() const { return bundleInventoryItem.has_value(); }

	const std::vector<std::string>& GetNewCustomizationsData() const;
	bool CheckIfNewCustomizations(std::string_view id) const;
	void AddNewCustomizationsData(const std::string& id);
	void RemoveNewCustomizationsData(const std::string& id);
	void RemovePlayerPrefs();

	struct Owned {
		std::string id;
		std::shared_ptr<ShopItemBase> item;  // shared with the catalogue's tables
	};
	std::vector<Owned> InventoryCustomizations;  // in the order in which they came
	std::optional<rules::ItemInstance> bundleInventoryItem;
	static constexpr const char* LootBoxClass = "LootBox";
	std::vector<rules::ItemInstance> waitingGoods;  // won or paid for, but not unpacked yet
	std::shared_ptr<ShopItem> specifytItem;         // that the avatar shop shall point at when it opens; may be none

private:
	void SaveNewCustomizations() const;

	mutable std::optional<std::vector<std::string>> newCustomizationsId;  // read when it is first needed
};

}  // namespace game
