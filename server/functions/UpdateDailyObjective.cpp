#include "rules/Results.h"
#include "server/Call.h"
#include "server/Objectives.h"

namespace server {

namespace {

rules::ResultBase UpdateDailyObjective(Call& call, const rules::DailyObjectiveUpdateRequest& request) {
	Objectives(call.Caller(), request.dailyObjective).Store(call.Caller());
	return {200, "", {}};
}
const CloudFunction updateDailyObjective{"UpdateDailyObjective", UpdateDailyObjective};

}  // namespace

}  // namespace server
