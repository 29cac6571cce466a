#pragma once

#include <string_view>

#include "engine/base/Task.h"
#include "rules/Customization.h"

namespace game {

// What a shop's screen needs to know and do, whatever the shop sells: a slot is where an item is worn or stands.
template <class Slot, class Item>
class IShop {
public:
	virtual ~IShop() = default;

	virtual void PreviewItem(const Item& item) = 0;
	virtual void EquipItem(const Item& shopItem) = 0;
	virtual bool CheckIfItemEquipped(const Item& item) const = 0;
	virtual bool CheckIfItemEquipped(Slot slot, std::string_view id) const = 0;
	virtual bool CheckIfItemOwned(const Item& item) const = 0;
	virtual rules::CustomizationLockedCriteria CheckIfItemLocked(const Item& item) const = 0;
	virtual bool CheckIfCanAfford(const Item& shopItem) const = 0;
	// Whether it is the player's now.
	virtual engine::Task<bool> PurchaceItem(const Item& shopItem) = 0;
	// The slots that must change for it.
	virtual Slot ReturnCustomizationClash(const Item& shopItem) const = 0;
};

}  // namespace game
