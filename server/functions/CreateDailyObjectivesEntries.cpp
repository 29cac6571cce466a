/*
 * Replaces the stored daily objectives with the list the game sent, then updates the caller's
 * weekly record and answers with the objectives as they are now held. Both function names run the
 * same code.
 */
#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Objectives.h"

namespace server {

namespace {

using Keys = rules::PlayerReadonlyDataKeys;

// The game draws the day's objectives itself and has them kept here.
rules::DailyObjectiveResultBase StoreObjectives(Call& call, const rules::DailyObjectiveInitialRequest& request) {
	Objectives objectives(call);
	// A request without objectives counts as an empty JSON list.
	objectives.Replace(request.dailyObjectives.value_or("[]"));
	objectives.Store();

	Player& caller = call.Caller();
	auto week =
		caller.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression).value_or(rules::WeeklyProgressionData{});
	week.forceDailyObjectivesRefresh = false;
	// A reset time still ahead is kept; one that equals now counts as come and moves on to the
	// next refresh.
	if (week.nextScheduleReset <= call.now) week.nextScheduleReset = NextRefresh(call.now);
	caller.SetRecord(Keys::WeeklyProgression, week);
	rules::DailyObjectiveResultBase result;
	result.ResponseCode = 200;
	result.DailyObjectives = objectives.All();
	return result;
}
const CloudFunction create{"CreateDailyObjectivesEntries", StoreObjectives};
const CloudFunction update{"UpdateInitialDailyObjectivesEntries", StoreObjectives};

}  // namespace

}  // namespace server
