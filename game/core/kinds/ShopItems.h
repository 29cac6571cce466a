#pragma once

#include <string>

#include "rules/Awards.h"
#include "rules/Customization.h"

namespace game {

// What the shops for clothes, furniture and emotes offer: the catalogue's items, with the shards that the player holds.
struct ShopItemBase {
	virtual ~ShopItemBase() = default;

	std::string id;
	std::string name;
	int price = 0;  // money
	int level = 0;  // of the player
	int shardsRequired = 0;
	int shards = 0;
	rules::Tier customizationCategory = rules::Tier::Common;
	std::string spriteId;
	rules::CustomizationLockedCriteria customizationLockedCriteria = rules::CustomizationLockedCriteria::None;
};

// Something for the avatar.
struct ShopItem : ShopItemBase {
	rules::Customization cusType = rules::Customization::Hat;
	std::string mask;  // what it covers of the skin; may be empty
	bool hideUnlock = false;
};

struct ShopHouseItem : ShopItemBase {
	rules::HouseCustomization houseType = rules::HouseCustomization::PC;
};

struct ShopEmoteItem : ShopItemBase {
	bool haveIdle = false;
};

}  // namespace game
