#pragma once

#include <optional>

#include "engine/base/Task.h"
#include "rules/Awards.h"

namespace game {

// What pays for a loot box.
enum class ConsumeLootBoxType { Gems, Inventory };

// The one way to open a loot box: the backend fills it, the player gets what is in it, and sees it.
// Whoever offers one has made sure of the line (ConnectionValidator).
class LootBoxManager {
public:
	// Brings whether a box was opened. The recycle box needs no payment, it takes recycle shards.
	static engine::Task<bool> OpenLootBox(rules::Tier tier, std::optional<ConsumeLootBoxType> consumeType);
};

}  // namespace game
