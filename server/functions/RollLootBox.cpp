/*
 * Opens loot boxes that are paid for in three ways: with gems, with a box from the inventory or
 * with recycle shards. Each function takes the payment first and only then goes on to Opened, so a
 * failed payment opens nothing.
 */
#include "rules/Recycling.h"
#include "rules/StoreResults.h"
#include "server/Call.h"
#include "server/LootBoxes.h"
#include "server/Title.h"

namespace server {

namespace {

rules::LootBoxRollResult Opened(Call& call, rules::Tier tier) {
	return {200, "", {}, OpenLootBox(call, call.Caller(), tier)};
}

rules::LootBoxRollResult RollGemsLootBox(Call& call, const rules::LootBoxRollRequest& request) {
	const auto* row = call.title.Row("VTE_Lootbox", engine::EnumName(request.lootBoxType));
	if (!row) return {404, "This box isn't sold", {}, {}};
	// The price is the row's "GE" entry. The row is checked above, so a box that isn't sold costs
	// nothing.
	if (!call.Caller().Take(rules::Currency::Gems, static_cast<int>(row->VirtualCurrencyPrices.at("GE"))))
		return {402, "Not enough gems", {}, {}};
	return Opened(call, request.lootBoxType);
}
const CloudFunction rollGemsLootBox{"RollGemsLootBox", RollGemsLootBox};

// One that the player won.
rules::LootBoxRollResult RollInventoryLootBox(Call& call, const rules::LootBoxRollRequest& request) {
	// Boxes lie in the inventory under the name of their tier, and opening one uses it up.
	if (!call.Caller().UseUp(std::string(engine::EnumName(request.lootBoxType)))) return {404, "No such box", {}, {}};
	return Opened(call, request.lootBoxType);
}
const CloudFunction rollInventoryLootBox{"RollInventoryLootBox", RollInventoryLootBox};

// The request isn't looked at: the tier is Recycle and the price fixed, whatever box it names.
rules::LootBoxRollResult RollRecycleLootBox(Call& call, const rules::LootBoxRollRequest&) {
	if (!call.Caller().Take(rules::Currency::RecycleShards, rules::Recycling::BoxPrice))
		return {402, "Not enough recycle shards", {}, {}};
	return Opened(call, rules::Tier::Recycle);
}
const CloudFunction rollRecycleLootBox{"RollRecycleLootBox", RollRecycleLootBox};

}  // namespace

}  // namespace server
