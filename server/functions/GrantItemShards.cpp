#include "rules/Results.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

// What newcomers pick during the introduction is theirs at once.
rules::ResultBase GrantItemShards(Call& call, const rules::GrantFullItemShardsRequest& request) {
	Player& caller = call.Caller();
	const auto phase = caller.Data(rules::PlayerDataKeys::OnBoardingPhase, false);
	if (phase && engine::ParseJson<int>(*phase) >= IntroductionEnded)
		return {403, "Only newcomers get items as a present", {}};
	if (request.itemsId.size() > 20) return {400, "Too many items", {}};

	std::map<std::string, int> held;
	for (const auto& item : caller.Items()) held[item.ItemId] = item.RemainingUses.value_or(0);
	std::vector<std::pair<const rules::CatalogItem*, int>> missing;
	for (const auto& id : request.itemsId) {
		const rules::CatalogItem* item = call.title.Item(id);
		if (!item || !item->IsStackable || !item->CustomData) return {404, "There is no item " + id, {}};
		const int shards = engine::ParseJson<rules::CustomizationData>(*item->CustomData).ShardsRequired - held[id];
		if (shards > 0) missing.push_back({item, shards});
		held[id] += std::max(shards, 0);
	}
	for (const auto& [item, shards] : missing) caller.Give(*item, shards);
	return {200, "", {}};
}
const CloudFunction grantItemShards{"GrantItemShards", GrantItemShards};

}  // namespace

}  // namespace server
