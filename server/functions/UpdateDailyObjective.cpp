/*
 * Hands the one objective in the request to the caller's objectives and then stores them; Store
 * has to follow Update to keep the change.
 */
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Objectives.h"

namespace server {

namespace {

rules::ResultBase UpdateDailyObjective(Call& call, const rules::DailyObjectiveUpdateRequest& request) {
	Objectives objectives(call);
	objectives.Update(request.dailyObjective);
	objectives.Store();
	return {200, "", {}};
}
const CloudFunction updateDailyObjective{"UpdateDailyObjective", UpdateDailyObjective};

}  // namespace

}  // namespace server
