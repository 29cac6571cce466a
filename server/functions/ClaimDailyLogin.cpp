#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

// The streak's next award. An advertisement or a skip-it doubles it.
rules::DailyLoginRewardsResult ClaimDailyLogin(Call& call, const rules::ClaimRequest& request) {
	Player& caller = call.Caller();
	BeginDay(caller, call.now, call.title);
	rules::DailyLoginRewardsResult result;
	auto& streak = result.dailyLoginData;
	streak = caller.Record<rules::DailyLoginData>(rules::PlayerReadonlyDataKeys::DailyLogin).value();
	if (streak.activationDay > call.now) {
		result.ResponseCode = 409;
		result.Message = "Claimed already; come back tomorrow";
		return result;
	}
	if (const auto refused = RefuseClaim(call, request.claimType)) {
		result.ResponseCode = 402;
		result.Message = *refused;
		return result;
	}
	const auto& awards = call.title.Tables().dailyLogin.dailyAwards.front().awards;
	if (streak.currentDay >= static_cast<int>(awards.size())) streak.currentDay = 0;
	// A booster of the day before ends with it, in case it was claimed late.
	if (streak.currentDay > 0) {
		rules::Award before = awards[static_cast<std::size_t>(streak.currentDay - 1)];
		caller.EndBooster(before);
		before.intValue *= 2;  // it may have been doubled
		caller.EndBooster(before);
	}
	result.award = awards[static_cast<std::size_t>(streak.currentDay)];
	if (request.claimType != static_cast<int>(rules::ClaimType::Normal)) result.award.intValue *= 2;
	GiveAward(call, caller, result.award);

	++streak.currentDay;
	streak.activationDay = DayOf(streak.activationDay) + std::chrono::days(1);  // at once, after a late claim
	caller.SetRecord(rules::PlayerReadonlyDataKeys::DailyLogin, streak);
	result.ResponseCode = 200;
	return result;
}
const CloudFunction claimDailyLogin{"ClaimDailyLogin", ClaimDailyLogin};

}  // namespace

}  // namespace server
