#pragma once

#include <algorithm>
#include <string>

#include "rules/Awards.h"

namespace game {

// One item that came out of a loot box, and what it did for the player.
struct LootBoxItemData {
	rules::Tier itemTier = rules::Tier::Common;
	std::string itemId;
	std::string spriteAddr;
	int shardsToAdd = 0;
	int originalShards = 0;  // before the box
	int shardsRequired = 0;  // to own it
	std::string itemClass;

	// Of those added, what goes beyond the item's need, and so into the recycle box.
	int ExtraShards() const { return std::clamp(originalShards + shardsToAdd - shardsRequired, 0, shardsToAdd); }
};
BOOST_DESCRIBE_STRUCT(LootBoxItemData, (),
					  (itemTier, itemId, spriteAddr, shardsToAdd, originalShards, shardsRequired, itemClass))

}  // namespace game
