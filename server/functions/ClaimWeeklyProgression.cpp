#include "rules/Daily.h"
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

using Keys = rules::PlayerReadonlyDataKeys;

// Opens the chest, and with it every other that is reached. After the last one the week begins anew.
rules::ResultBase ClaimWeeklyProgression(Call& call, const rules::WeeklyProgressionClaimRequest& request) {
	Player& caller = call.Caller();
	const auto& title = call.title.Data();
	const auto points = engine::ParseJson<std::vector<int>>(title.at(rules::TitleDataKeys::WeeklyObjectivePoints));
	const auto rewards =
		engine::ParseJson<std::vector<rules::Award>>(title.at(rules::TitleDataKeys::WeeklyObjectiveRewards));
	auto week =
		caller.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression).value_or(rules::WeeklyProgressionData{});
	auto& claimed = week.claimedLootBoxesIndecies;

	const int chest = request.weeklyProgressionIndex;
	if (chest < 0 || chest >= static_cast<int>(rewards.size())) return {404, "There is no such chest", {}};
	if (std::ranges::find(claimed, chest) != claimed.end()) return {409, "Opened already", {}};
	if (week.totalWeeklyPoints < points[static_cast<std::size_t>(chest)]) return {403, "Not enough points", {}};

	for (std::size_t i = 0; i < rewards.size(); ++i) {
		const int index = static_cast<int>(i);
		if (week.totalWeeklyPoints < points[i] || std::ranges::find(claimed, index) != claimed.end()) continue;
		claimed.push_back(index);
		GiveAward(call, caller, rewards[i]);
	}
	if (claimed.size() == rewards.size()) {
		week.totalWeeklyPoints = 0;
		claimed.clear();
	}
	caller.SetRecord(Keys::WeeklyProgression, week);
	return {200, "", {}};
}
const CloudFunction claimWeeklyProgression{"ClaimWeeklyProgression", ClaimWeeklyProgression};

// A command of the developer console; it answers with the week itself.
rules::WeeklyProgressionData ResetWeeklyProgression(Call& call, const rules::RequestsBase&) {
	if (!call.developer) throw Refusal("Only a developer can do this");
	Player& caller = call.Caller();
	auto week =
		caller.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression).value_or(rules::WeeklyProgressionData{});
	week.totalWeeklyPoints = 0;
	week.claimedLootBoxesIndecies.clear();
	caller.SetRecord(Keys::WeeklyProgression, week);
	return week;
}
const CloudFunction resetWeeklyProgression{"ResetWeeklyProgression", ResetWeeklyProgression};

}  // namespace

}  // namespace server
