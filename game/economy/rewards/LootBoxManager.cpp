#include "game/economy/rewards/LootBoxManager.h"

#include "game/account/line/ConnectionValidator.h"
#include "game/economy/rewards/Lootbox.h"

namespace game {

engine::Task<bool> LootBoxManager::OpenLootBox(rules::Tier tier, std::optional<ConsumeLootBoxType> consumeType) {
	const auto line = ConnectionValidator::Wait();
	const bool isThere = co_await line;
	if (!isThere) co_return false;
	co_return co_await Lootbox::UnlockLootBox(tier, consumeType);
}

}  // namespace game
