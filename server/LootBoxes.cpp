/*
 * Draws the contents of a loot box and books them to the player in one pass. For each item a tier
 * is drawn by the box's rates, then one collectable of that tier, then a number of shards. The
 * shards still missing go to the item, the rest to the recycle shards, while the reward lists the
 * full number drawn.
 */
#include "server/LootBoxes.h"

#include "engine/base/WeightedRandomSelector.h"
#include "server/Call.h"
#include "server/Title.h"

namespace server {

using rules::Tier;

namespace {

struct Collectable {
	const rules::CatalogItem* item;
	int shardsRequired;
};

// What can be collected by shards, by tier.
std::map<Tier, std::vector<Collectable>> Collectables(const Title& title) {
	std::map<Tier, std::vector<Collectable>> all;
	for (const auto& item : title.Catalogue()) {
		if (!item.IsStackable || !item.CustomData) continue;
		if (item.ItemClass != "Emote" && !engine::EnumFromName<rules::Customization>(item.ItemClass)) continue;
		const auto data = engine::ParseJson<rules::CustomizationData>(*item.CustomData);
		// What asks for a level in the shops can be found earlier, what a mission brings can't.
		const bool isFromMissions =
			data.lockedCriteria == engine::EnumName(rules::CustomizationLockedCriteria::MissionUnlockable);
		if (data.ShardsRequired > 0 && !isFromMissions) all[data.Category].push_back({&item, data.ShardsRequired});
	}
	return all;
}

Tier DrawTier(Call& call, const rules::LootBoxSystemData& drop) {
	// The rates are weights for one drawn part: the higher a tier's rate, the more often it comes.
	return engine::WeightedRandomSelector<Tier>()
		.AddEntry(Tier::Legendary, drop.legendaryDropRate)
		.AddEntry(Tier::Rare, drop.rareDropRate)
		.AddEntry(Tier::Common, drop.commonDropRate)
		.At(call.DrawPart());
}

}  // namespace

rules::LootBoxReward OpenLootBox(Call& call, Player& player, Tier tier) {
	const auto& drops = call.title.Tables().lootBoxes;
	const auto drop = std::ranges::find(drops, tier, &rules::LootBoxSystemData::lootboxTier);
	if (drop == drops.end()) throw Refusal("There is no such box", rules::protocol::ErrorCode::NotFound, 404);
	// A list for this box alone, so striking items from it below doesn't touch the next box.
	auto collectables = Collectables(call.title);

	rules::LootBoxReward reward;
	for (int i = 0; i < drop->itemsCount; ++i) {
		const Tier drawn = DrawTier(call, *drop);
		std::vector<Collectable>& candidates = collectables.at(drawn);
		const auto place = candidates.begin() + call.Draw(0, static_cast<int>(candidates.size()) - 1);
		// Copied, because erasing makes the iterator invalid.
		const Collectable found = *place;
		// The last candidate of a tier stays, or a further draw of that tier would have nothing to
		// choose from.
		if (candidates.size() > 1) candidates.erase(place);  // nothing twice in a box
		const int shards = call.Draw(drop->leastShards, drop->mostShards);
		reward.items[drawn].push_back({found.item->ItemId, shards, found.item->ItemClass});

		// With 50 required, 45 held and 10 drawn, 5 are missing: 5 are kept and 5 become recycle
		// shards. Uses() asks the database, so shards given earlier in this box count.
		const int missing = std::max(0, found.shardsRequired - player.Uses(found.item->ItemId));
		const int kept = std::min(shards, missing);
		if (kept > 0) player.Give(*found.item, kept);
		player.Grant(rules::Currency::RecycleShards, shards - kept);
	}
	return reward;
}

}  // namespace server
