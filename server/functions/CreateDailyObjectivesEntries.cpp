#include "rules/DailyResults.h"
#include "server/Call.h"
#include "server/Days.h"

namespace server {

namespace {

using Keys = rules::PlayerReadonlyDataKeys;
using Objectives = std::vector<rules::DailyObjectiveData>;

constexpr std::size_t MostObjectives = 12;

// The game draws the day's objectives itself and has them kept here.
rules::DailyObjectiveResultBase StoreObjectives(Call& call, const rules::DailyObjectiveInitialRequest& request) {
	rules::DailyObjectiveResultBase result;
	result.DailyObjectives = engine::ParseJson<Objectives>(request.dailyObjectives.value_or("[]"));
	if (result.DailyObjectives.empty() || result.DailyObjectives.size() > MostObjectives)
		throw Refusal("Not a day's objectives", rules::protocol::ErrorCode::BadRequest);

	Player& caller = call.Caller();
	caller.SetRecord(Keys::DailyObjectives, result.DailyObjectives);
	auto week =
		caller.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression).value_or(rules::WeeklyProgressionData{});
	week.forceDailyObjectivesRefresh = false;
	if (week.nextScheduleReset <= call.now) week.nextScheduleReset = DayOf(call.now) + std::chrono::days(1);
	caller.SetRecord(Keys::WeeklyProgression, week);
	result.ResponseCode = 200;
	return result;
}
const CloudFunction create{"CreateDailyObjectivesEntries", StoreObjectives};
const CloudFunction update{"UpdateInitialDailyObjectivesEntries", StoreObjectives};

}  // namespace

}  // namespace server
