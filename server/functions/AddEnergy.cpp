/*
 * Grants the caller a fixed amount of energy, for developers only. The total is read after the
 * grant, so it is the balance the player is left with.
 */
#include "rules/MissionResults.h"
#include "server/Call.h"

namespace server {

namespace {

// A command of the developer console.
rules::MissionAcceptedResultBase AddEnergy(Call& call, const rules::RequestsBase&) {
	if (!call.developer) throw Refusal("Only a developer can do this");
	Player& caller = call.Caller();
	caller.Grant(rules::Currency::Energy, rules::Energy::ConsoleGrant);
	rules::MissionAcceptedResultBase result;
	result.ResponseCode = 200;
	result.EnergyAmount = rules::Energy::ConsoleGrant;
	result.TotalEnergy = caller.Balance(rules::Currency::Energy);
	return result;
}
const CloudFunction addEnergy{"AddEnergy", AddEnergy};

}  // namespace

}  // namespace server
