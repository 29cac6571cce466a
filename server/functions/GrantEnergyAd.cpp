/*
 * Grants energy for a claim that is not the Normal kind, once the checks have let it through. The
 * request's source decides between the store's amount and that of an advertisement.
 */
#include "rules/GrantEnergyRequest.h"
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Earnings.h"

namespace server {

namespace {

rules::ResultBase GrantEnergyAd(Call& call, const rules::GrantEnergyRequest& request) {
	const auto claimType = static_cast<rules::ClaimType>(request.claimType);
	if (claimType == rules::ClaimType::Normal) return {402, "Energy isn't free", {}};
	// Only a watched advertisement draws on the "energy" allowance, the same one that
	// GetNextAdvertisement asks for its time; for other claims the Spend is never reached.
	if (claimType == rules::ClaimType::WatchAd && !call.Spend("energy", call.limits.energy))
		return {403, "No more energy for advertisements for now", {}};
	if (const auto refused = RefuseClaim(call, request.claimType)) return {402, *refused, {}};
	const bool inStore = request.source == rules::GrantEnergyRequest::Store;
	call.Caller().Grant(rules::Currency::Energy, inStore ? rules::Energy::StoreGrant : rules::Energy::AdGrant);
	return {200, "", {}};
}
const CloudFunction grantEnergyAd{"GrantEnergyAd", GrantEnergyAd};

}  // namespace

}  // namespace server
