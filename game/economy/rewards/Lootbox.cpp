/*
 * Opens a box from payment to reveal. UnlockLootBox awaits Unlock, which picks the backend call by
 * tier and payment, and hands a reward to HandleLootBox. That turns the reward into item data,
 * books the shards in DataContainer, starts the reveal through AwardSystem and RewardsFeatureUI,
 * and then fires the events. A refusal, a missing answer or an exception ends as false.
 */
#include "game/economy/rewards/Lootbox.h"

#include "engine/base/Log.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/rewards/RewardsFeatureUI.h"
#include "rules/Recycling.h"
#include "rules/StoreResults.h"

namespace game {

using rules::Tier;

// Unlock subtracts maxRecycleShards from the local count for a recycle box, whose price the rules
// call BoxPrice; a difference between the two stops the build.
static_assert(DataContainer::maxRecycleShards == rules::Recycling::BoxPrice);

engine::Task<bool> Lootbox::UnlockLootBox(Tier tier, std::optional<ConsumeLootBoxType> consumeType) {
	try {
		const std::optional<rules::LootBoxReward> reward = co_await Unlock(tier, consumeType);
		if (reward) HandleLootBox(tier, *reward);
		co_return reward.has_value();
	} catch (const std::exception& error) {
		engine::Log::Error("The loot box was not opened: {}", error.what());
	}
	co_return false;
}

engine::Task<std::optional<rules::LootBoxReward>> Lootbox::Unlock(Tier tier,
																  std::optional<ConsumeLootBoxType> consumeType) {
	CloudFunctionsHandler::Answer<rules::LootBoxRollResult> roll;
	// The recycle tier is tested first, so consumeType doesn't matter for it. For other tiers a
	// missing payment ends with nullopt before any call goes out.
	if (tier == Tier::Recycle)
		roll = CloudFunctionsHandler::RollRecycleLootBox(tier);
	else if (consumeType == ConsumeLootBoxType::Gems)
		roll = CloudFunctionsHandler::RollGemsLootBox(tier);
	else if (consumeType == ConsumeLootBoxType::Inventory)
		roll = CloudFunctionsHandler::RollInventoryLootBox(tier);
	else
		co_return std::nullopt;

	const auto result = co_await roll;
	if (!CloudFunctionsHandler::Succeeded(result)) {
		engine::Log::Info("No loot box: {}", result ? result->message : "no answer");
		co_return std::nullopt;
	}
	if (tier == Tier::Recycle && result->lootboxReward) DataContainer::recycleShards -= DataContainer::maxRecycleShards;
	co_return result->lootboxReward;
}

void Lootbox::HandleLootBox(Tier tier, const rules::LootBoxReward& reward) {
	// Built before any shards are booked, because each item's starting count is read from the
	// catalogue.
	const std::vector<LootBoxItemData> items = CreateLootBoxItemData(reward);
	for (const LootBoxItemData& item : items) {
		DataContainer::IncrementCustomizationShards(item.itemClass, item.itemId, item.shardsToAdd);
		DataContainer::recycleShards += item.ExtraShards();
	}
	if (!items.empty() && AwardSystem::Instance && RewardsFeatureUI::Instance) {
		// PlayBoxAnim takes the box data from the award system as soon as it is called, so the
		// items must be added first.
		AwardSystem::Instance->AddLootBoxReward(items);
		RewardsFeatureUI::Instance->PlayBoxAnim(GetBoxType(tier));
	}
	for (const LootBoxItemData& item : items)
		GlobalEventSystem::Instance->CallEvent(GEvent::NewCustomizationOpened, {.stringData = item.itemId});
	GlobalEventSystem::Instance->CallEvent(GEvent::LootBoxOpened);
}

// An item twice in a box: the second one adds to what the first one brought.
std::vector<LootBoxItemData> Lootbox::CreateLootBoxItemData(const rules::LootBoxReward& reward) {
	std::vector<LootBoxItemData> items;
	for (const auto& [tier, rolled] : reward.items) {
		for (const rules::LootBoxRewardItemData& roll : rolled) {
			const auto item = DataContainer::GetCustomizationData(roll.itemClass, roll.id);
			if (!item) {  // the box is paid for: the rest of it counts
				engine::Log::Error("The loot box held {}, which the catalogue doesn't know", roll.id);
				continue;
			}
			// With 8 shards held and two rolls of 3 for the same item, the first entry starts at 8
			// and the second at 11.
			int held = item->shards;
			for (const LootBoxItemData& before : items) {
				if (before.itemId == roll.id) held += before.shardsToAdd;
			}
			items.push_back({tier, roll.id, item->spriteId, roll.shards, held, item->shardsRequired, roll.itemClass});
		}
	}
	return items;
}

BoxType Lootbox::GetBoxType(Tier tier) {
	switch (tier) {
		case Tier::Rare: return BoxType::RareBox;
		case Tier::Legendary: return BoxType::LegendaryBox;
		case Tier::Recycle: return BoxType::RecycleBox;
		default: return BoxType::CommonBox;
	}
}

engine::Task<> Lootbox::UnlockLootBoxInspector(Tier tier) {
	// This is a real purchase through Unlock, but HandleLootBox is skipped: no local shards are
	// added, no reveal plays and no events fire.
	const auto reward = co_await Unlock(tier, ConsumeLootBoxType::Gems);
	if (reward) engine::Log::Info("In the box: {}", engine::ToJsonText(*reward, {.enumNames = true}));
}

}  // namespace game
