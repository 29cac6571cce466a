#include "rules/CurrencyForumlas.h"
#include "rules/MissionResults.h"
#include "rules/MissionReward.h"
#include "server/Call.h"

namespace server {

namespace {

// The energy that a mission costs, and what the player may count on. A refusal must name no amount: the game takes it
// off even then.
rules::MissionAcceptedResultBase MissionAccepted(Call& call, const rules::MissionRequestsBase& request) {
	Player& caller = call.Caller();
	const int cost = rules::CurrencyForumlas::GetMissionEnergy(request.missionDifficulty);
	rules::MissionAcceptedResultBase result;
	if (caller.Take(rules::Currency::Energy, cost)) {
		result.ResponseCode = 200;
		result.EnergyAmount = cost;
		const auto reward = rules::MissionReward::Of(request.missionDifficulty, caller.Level(), caller.Boosters());
		caller.SetRecord(rules::MissionPromise::Key, rules::MissionPromise{request.missionDifficulty, reward});
	} else {
		result.ResponseCode = 400;
		result.Message = "Not enough energy";
	}
	result.TotalEnergy = caller.Balance(rules::Currency::Energy);
	return result;
}
const CloudFunction missionAccepted{"MissionAccepted", MissionAccepted};

}  // namespace

}  // namespace server
