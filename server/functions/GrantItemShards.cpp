/*
 * Gives players who are still in the introduction the shards they lack for the items they picked.
 * The whole request is checked first and given afterwards, so a refusal at any item leaves the
 * player with nothing from it.
 */
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Introduction.h"
#include "server/Title.h"

namespace server {

namespace {

// What newcomers pick during the introduction is theirs at once.
rules::ResultBase GrantItemShards(Call& call, const rules::GrantFullItemShardsRequest& request) {
	Player& caller = call.Caller();
	auto introduction = Introduction::Of(caller);
	if (introduction.ended) return {403, "Only newcomers get items as a present", {}};
	if (request.itemsId.size() > 20) return {400, "Too many items", {}};

	std::map<const rules::CatalogItem*, int> missing;
	for (const auto& id : request.itemsId) {
		const rules::CatalogItem* item = call.title.Item(id);
		if (!item) return {404, "There is no item " + id, {}};
		if (!Introduction::Gives(*item)) {
			// The first wardrobe may show such clothes, too. Whoever picked some goes on without them.
			if (engine::EnumFromName<rules::Customization>(item->ItemClass)) continue;
			return {403, id + " has to be earned", {}};
		}
		// An item that takes 10 shards, of which the player has 4, lacks 6. One that is already
		// complete isn't noted and uses up no present.
		const int shards =
			engine::ParseJson<rules::CustomizationData>(*item->CustomData).ShardsRequired - caller.Uses(id);
		if (shards > 0) missing[item] = shards;
	}
	// Counts items, not shards, and goes on over several calls. With a limit of 10 and 8 given,
	// two more pass and three are refused.
	introduction.itemsGiven += static_cast<int>(missing.size());
	if (introduction.itemsGiven > call.limits.newcomersItems) return {403, "No more presents", {}};
	for (const auto& [item, shards] : missing) caller.Give(*item, shards);
	if (!missing.empty()) introduction.Store(caller);
	return {200, "", {}};
}
const CloudFunction grantItemShards{"GrantItemShards", GrantItemShards};

}  // namespace

}  // namespace server
