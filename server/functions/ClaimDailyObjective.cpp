/*
 * Pays the awards and weekly points of one daily objective. The claim is stored before anything is
 * given, and each refusal returns before that, so it brings no reward.
 */
#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Objectives.h"
#include "server/Title.h"

namespace server {

namespace {

rules::ClaimDailyObjectiveResult ClaimDailyObjective(Call& call, const rules::DailyObjectiveUpdateRequest& request) {
	Player& caller = call.Caller();
	Objectives objectives(call);
	auto& objective = objectives.Update(request.dailyObjective);
	// Below zero is not achieved, above zero is claimed; exactly zero goes on to Claim, which can
	// still refuse.
	if (objective.claimStatus < 0) return {403, "Not achieved yet"};
	if (objective.claimStatus > 0) return {409, "Claimed already"};
	if (!objectives.Claim(objective)) return {403, "No more until the next objectives"};
	objectives.Store();

	// The difficulty is the index into the rewards, and at() throws when it lies outside them.
	const auto& reward = call.title.Tables().objectives.at(static_cast<std::size_t>(objective.objectiveDifficulty));
	for (const auto& award : reward.awards) GiveAward(call, caller, award);
	auto week = caller.Record<rules::WeeklyProgressionData>(rules::PlayerReadonlyDataKeys::WeeklyProgression).value();
	week.totalWeeklyPoints += reward.score;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::WeeklyProgression, week);
	return {200, ""};
}
const CloudFunction claimDailyObjective{"ClaimDailyObjective", ClaimDailyObjective};

}  // namespace

}  // namespace server
