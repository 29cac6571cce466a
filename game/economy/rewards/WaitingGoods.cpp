/*
 * Opens the goods waiting in DataContainer::Inventory one use at a time and takes each out once
 * Unpack() reports success. A won loot box and CityPlayer::Began both lead to UnpackAll(). Loot
 * boxes go to Lootbox; other items are checked out at the backend and become money with a reveal.
 */
#include "game/economy/rewards/WaitingGoods.h"

#include "engine/scene/ClassInfo.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/core/events/EventQueue.h"
#include "game/economy/rewards/Lootbox.h"
#include "game/player/CityPlayer.h"
#include "rules/StoreResults.h"

namespace game {

REGISTER_COMPONENT(WaitingGoods);

void WaitingGoods::Created() {
	AwardSystem::OnLootBoxWon.Add(this, &WaitingGoods::AddLootBoxes);
	CityPlayer::Began.Add(this, [this] { UnpackAll(); });
}

void WaitingGoods::AddLootBoxes(rules::Tier tier, int count) {
	rules::ItemInstance box;
	box.ItemId = engine::EnumName(tier);
	box.ItemClass = Inventory::LootBoxClass;
	box.RemainingUses = count;
	DataContainer::Inventory.waitingGoods.push_back(box);
	UnpackAll();
}

engine::Task<> WaitingGoods::UnpackAll() {
	// While another run holds the turn this one ends here. A box added meanwhile is still opened,
	// because the running loop reads goods.size() anew on each pass.
	const OneAtATime::Turn turn = unpacking_.Take();
	if (!turn) co_return;
	std::vector<rules::ItemInstance>& goods = DataContainer::Inventory.waitingGoods;
	std::size_t kept = 0;  // what can't be opened now leaves the way to the rest
	while (kept < goods.size()) {
		const engine::Task<bool> answer = Unpack(goods[kept]);
		const bool unpacked = co_await answer;
		if (!unpacked) {
			++kept;
			continue;
		}
		// A missing count stands for one use. A box with 3 uses stays at the same index for three
		// passes and is erased when it reaches 0. The item is indexed again after the wait because
		// AddLootBoxes() may have moved the vector's storage.
		int& uses = goods[kept].RemainingUses.emplace(goods[kept].RemainingUses.value_or(1));
		if (--uses <= 0) goods.erase(goods.begin() + static_cast<std::ptrdiff_t>(kept));
	}
	if (kept > 0) Later(retryTime, [this] { UnpackAll(); });
}

engine::Task<bool> WaitingGoods::Unpack(rules::ItemInstance item) {
	if (!ConnectionValidator::IsPlayerConnected()) co_return false;
	if (item.ItemClass == Inventory::LootBoxClass) {
		const auto tier = engine::EnumFromName<rules::Tier>(item.ItemId);
		// An unknown tier name counts as done, so that the item is dropped instead of being tried
		// again every retryTime.
		if (!tier) co_return true;
		const engine::Task<bool> box = Lootbox::UnlockLootBox(*tier, ConsumeLootBoxType::Inventory);
		co_return co_await box;
	}
	const auto call = AskBackend(CloudFunctionsHandler::CheckoutItem(item.ItemId), item.ItemId + " is still packed");
	const auto pack = co_await call;
	if (!pack) co_return false;
	const auto amount = static_cast<float>(pack->value);
	AwardSystem::Instance->IncreaseMoney(pack->value).AddReward({amount, "", rules::AwardType::Money, ""}, false);
	EventQueue::Instance->FireEvent(std::make_unique<ShowRewardsCommand>(), false);
	co_return true;
}

}  // namespace game
