#include "rules/DataKeys.h"
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Ranking.h"
#include "server/Title.h"

namespace server {

namespace {

using rules::LeaderBoardPlacement;

// The place, from 1 on, that the item was given for; 0 when last season's board doesn't know the player.
int PlaceFor(Call& call, const Player& player, LeaderBoardPlacement trophy) {
	if (trophy != LeaderBoardPlacement::Other) return static_cast<int>(trophy) + 1;
	const int season = Ranking::Season(call.now) - 1;
	for (const auto& entry : Ranking::TopOf(call, season, player.Country(), Ranking::RewardedPlaces))
		if (entry.playFabId == player.Id()) return entry.position + 1;
	return 0;
}

// The reward for a place among the country's best. The item keeps note that it was claimed.
rules::ResultBase ClaimLeaderboardReward(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	const auto items = caller.Items();
	for (auto item = items.rbegin(); item != items.rend(); ++item) {
		const auto trophy = engine::EnumFromName<LeaderBoardPlacement>(item->ItemClass);
		if (!trophy || item->CustomData) continue;
		const auto& rewards = call.title.Tables().leaderboard;
		const int place = PlaceFor(call, caller, *trophy);
		const auto& reward =
			place > 0 ? rewards[std::min(static_cast<std::size_t>(place), rewards.size()) - 1] : rewards.back();
		caller.Grant(rules::Currency::Gems, reward.gemsValue);
		const engine::Json claimed{{"leaderboardTrophy", item->ItemClass},
								   {"gemsValue", reward.gemsValue},
								   {"playerPlacement", place},
								   {"isClaimed", true}};
		caller.SetItemData(item->ItemInstanceId, {{"LeaderBoardOtherPlacementData", engine::JsonText(claimed)}});
		caller.SetTold(rules::PlayerDataKeys::LeaderBoardPlacement, engine::JsonText(item->ItemClass));
		return {200, "", {}};
	}
	return {404, "There is nothing to claim", {}};
}
const CloudFunction claimLeaderboardReward{"ClaimLeaderboardReward", ClaimLeaderboardReward};

}  // namespace

}  // namespace server
