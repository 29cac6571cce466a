#pragma once

#include "game/account/store/LootBoxItemData.h"
#include "game/economy/rewards/LootBoxManager.h"

namespace game {

enum class BoxType;

// Has a loot box filled, and deals with what is in it.
class Lootbox {
public:
	// Brings whether there was one.
	static engine::Task<bool> UnlockLootBox(rules::Tier tier, std::optional<ConsumeLootBoxType> consumeType);
	// Items get their shards, what is too much goes into the recycle box, and all of it is revealed.
	static void HandleLootBox(rules::Tier tier, const rules::LootBoxReward& reward);

	static BoxType GetBoxType(rules::Tier tier);

	// For developers: only the log tells what was in it.
	static engine::Task<> UnlockLootBoxInspector(rules::Tier tier);

private:
	static engine::Task<std::optional<rules::LootBoxReward>> Unlock(rules::Tier tier,
																	std::optional<ConsumeLootBoxType> consumeType);
	static std::vector<LootBoxItemData> CreateLootBoxItemData(const rules::LootBoxReward& reward);
};

}  // namespace game
