/*
 * Opens weekly chests for the points in the player's week, and lets a developer set that week
 * back. A claim works on a copy of the record and stores it after the awards are given; refusals
 * return earlier and leave it unchanged.
 */
#include "rules/Daily.h"
#include "rules/DataKeys.h"
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

using Keys = rules::PlayerReadonlyDataKeys;

// A player with no week stored yet gets an empty one, so neither call has to treat that case
// apart.
rules::WeeklyProgressionData WeekOf(const Player& player) {
	return player.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression)
		.value_or(rules::WeeklyProgressionData{});
}

// Opens the chest, and with it every other that can be opened.
rules::ResultBase ClaimWeeklyProgression(Call& call, const rules::WeeklyProgressionClaimRequest& request) {
	Player& caller = call.Caller();
	const std::vector<int>& points = call.title.ChestPoints();
	rules::WeeklyProgressionData week = WeekOf(caller);

	const int chest = request.weeklyProgressionIndex;
	if (chest < 0 || chest >= static_cast<int>(points.size())) return {404, "There is no such chest", {}};
	// The second question only picks the answer, 409 or 403; the chest stays shut either way.
	if (!week.CanOpen(chest, points))
		return week.IsLootBoxAlreadyClaimed(chest) ? rules::ResultBase{409, "Opened already", {}}
												   : rules::ResultBase{403, "Not enough points", {}};

	// A chest's number is also its index in the awards, so these must follow the order of the
	// points.
	for (const int opened : week.Open(points))
		GiveAward(call, caller, call.title.ChestAwards().at(static_cast<std::size_t>(opened)));
	caller.SetRecord(Keys::WeeklyProgression, week);
	return {200, "", {}};
}
const CloudFunction claimWeeklyProgression{"ClaimWeeklyProgression", ClaimWeeklyProgression};

// A command of the developer console; it answers with the week itself.
rules::WeeklyProgressionData ResetWeeklyProgression(Call& call, const rules::RequestsBase&) {
	if (!call.developer) throw Refusal("Only a developer can do this");
	Player& caller = call.Caller();
	rules::WeeklyProgressionData week = WeekOf(caller);
	week.totalWeeklyPoints = 0;
	// Cleared along with the points, or chests claimed earlier would still count as claimed after
	// the reset.
	week.claimedLootBoxesIndecies.clear();
	week.owedLootBoxes.clear();
	caller.SetRecord(Keys::WeeklyProgression, week);
	return week;
}
const CloudFunction resetWeeklyProgression{"ResetWeeklyProgression", ResetWeeklyProgression};

}  // namespace

}  // namespace server
