/*
 * Gives the caller the energy of one advertisement unless the gift record says that it was
 * claimed, and marks the record before granting.
 */
#include "rules/Daily.h"
#include "rules/DataKeys.h"
#include "rules/Results.h"
#include "server/Call.h"
#include "server/Days.h"

namespace server {

namespace {

// The store's free energy, once a day.
rules::ResultBase GrantStoreEnergy(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	// Has to come before the record is read: value() throws when there is none, and the flag
	// should be judged for the day that has begun.
	BeginDay(caller, call.now, call.title);
	auto gifts = caller.Record<rules::DailyGiftData>(rules::PlayerReadonlyDataKeys::DailyGiftData).value();
	if (gifts.isDailyGiftClaimed) return {409, "Claimed already; come back tomorrow", {}};
	gifts.isDailyGiftClaimed = true;
	gifts.claimedEnergyDate = call.now;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::DailyGiftData, gifts);
	caller.Grant(rules::Currency::Energy, rules::Energy::AdGrant);
	return {200, "", {}};
}
const CloudFunction grantStoreEnergy{"GrantStoreEnergy", GrantStoreEnergy};

}  // namespace

}  // namespace server
