/*
 * Passes tier and payment on to Lootbox::UnlockLootBox and returns its task unchanged to the
 * caller.
 */
#include "game/economy/rewards/LootBoxManager.h"

#include "game/economy/rewards/Lootbox.h"

namespace game {

engine::Task<bool> LootBoxManager::OpenLootBox(rules::Tier tier, std::optional<ConsumeLootBoxType> consumeType) {
	return Lootbox::UnlockLootBox(tier, consumeType);
}

}  // namespace game
