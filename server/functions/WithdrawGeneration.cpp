/*
 * Serves three calls about the money of a player's studio: one tells what has been generated, one
 * pays it out, and one pays a full cap once a day. Each reads the studio with StudioOf. The two
 * that pay set a time stamp of their own and store the studio again, so neither kind of withdrawal
 * touches the other's stamp.
 */
#include "rules/DataKeys.h"
#include "rules/Studio.h"
#include "rules/StudioResults.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Earnings.h"

namespace server {

namespace {

using rules::StudioForumlas;

// A negative total becomes 0, so a withdrawal can't take money away.
int Generated(const rules::StudioData& studio, engine::Utc now) {
	return std::max(0, StudioForumlas::GetTotalGenerated(studio, studio.studioLevel, now));
}

rules::IdleGenResult GetGeneration(Call& call, const rules::RequestsBase&) {
	return {200, "", {}, Generated(StudioOf(call.Caller(), call.now), call.now)};
}
const CloudFunction getGeneration{"GetGeneration", GetGeneration};

rules::IdleGenResult WithdrawGeneration(Call& call, const rules::RequestsBase&) {
	Player& caller = call.Caller();
	auto studio = StudioOf(caller, call.now);
	const int amount = Generated(studio, call.now);
	caller.Grant(rules::Currency::Money, amount);
	studio.lastTimeWithdraw = call.now;
	caller.SetRecord(rules::PlayerReadonlyDataKeys::StudioData, studio);
	return {200, "", {}, amount};
}
const CloudFunction withdrawGeneration{"WithdrawGeneration", WithdrawGeneration};

// Once a day as much as a full studio holds, without touching what gathers.
rules::IdleGenResult WithdrawGenerationSuper(Call& call, const rules::ClaimRequest& request) {
	Player& caller = call.Caller();
	auto studio = StudioOf(caller, call.now);
	// Comes before the claim check, so a second call on the same day gets 409 whatever its claim
	// type is.
	if (call.now - studio.lastSuperWithdrawTime < std::chrono::days(1)) return {409, "Claimed already today", {}, 0};
	if (const auto refused = RefuseClaim(call, request.claimType)) return {402, *refused, {}, 0};
	const int amount = static_cast<int>(StudioForumlas::GetStudioGenCap(studio.studioLevel));
	caller.Grant(rules::Currency::Money, amount);
	// DayOf the moment is stored, not the moment itself, and the check above counts its 24 hours
	// from there.
	studio.lastSuperWithdrawTime = DayOf(call.now);
	caller.SetRecord(rules::PlayerReadonlyDataKeys::StudioData, studio);
	return {200, "", {}, amount};
}
const CloudFunction withdrawGenerationSuper{"WithdrawGenerationSuper", WithdrawGenerationSuper};

}  // namespace

}  // namespace server
