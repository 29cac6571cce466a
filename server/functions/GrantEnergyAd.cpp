#include "rules/Results.h"
#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

namespace {

rules::ResultBase GrantEnergyAd(Call& call, const rules::ClaimRequest& request) {
	Player& caller = call.Caller();
	if (!PayClaim(caller, request.claimType)) return {402, "No skip-its left", {}};
	caller.Grant(rules::Currency::Energy, rules::Energy::AdGrant);
	return {200, "", {}};
}
const CloudFunction grantEnergyAd{"GrantEnergyAd", GrantEnergyAd};

}  // namespace

}  // namespace server
