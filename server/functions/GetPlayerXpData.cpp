/*
 * Answers with the caller's level, experience and daily and weekly records. Logging out runs the
 * same code. BeginDay goes first, since the daily login record is used further down without asking
 * whether there is one.
 */
#include "rules/CurrencyForumlas.h"
#include "rules/DataKeys.h"
#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Title.h"

namespace server {

namespace {

rules::PlayerDataResultBase GetPlayerXpData(Call& call, const rules::RequestsBase&) {
	using Keys = rules::PlayerReadonlyDataKeys;
	Player& caller = call.Caller();
	BeginDay(caller, call.now, call.title);

	rules::PlayerDataResultBase result;
	result.ResponseCode = 200;
	result.PlayerLevel = caller.Level();
	result.CurrentXp = static_cast<float>(caller.Balance(rules::Currency::Experience));
	// What is still lacking, not the whole step: with 500 needed and 120 there, it is 380.
	result.XpToNextLevel =
		static_cast<float>(rules::CurrencyForumlas::GetNextLevelXp(result.PlayerLevel)) - result.CurrentXp;
	result.dailyLoginData = caller.Record<rules::DailyLoginData>(Keys::DailyLogin);
	// After the last day the streak's next claim is the first one's again.
	const auto days = call.title.Tables().dailyLogin.dailyAwards.front().awards.size();
	// With seven awards, a currentDay of 7 is told as 0 once activationDay has come, and stays 7
	// until then. Only the answer changes; the stored record keeps its day.
	if (result.dailyLoginData->currentDay >= static_cast<int>(days) && result.dailyLoginData->activationDay <= call.now)
		result.dailyLoginData->currentDay = 0;
	result.dailyGiftData = caller.Record<rules::DailyGiftData>(Keys::DailyGiftData);
	result.checkInData = caller.Record<rules::CheckInData>(Keys::CheckinData);
	result.weeklyProgressionData = caller.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression);
	// Rounded up, so that the game doesn't ask too early: 2.1 seconds become 3.
	result.DailyObjectiveSecondsReset =
		static_cast<int>(std::chrono::ceil<std::chrono::seconds>(NextRefresh(call.now) - call.now).count());
	return result;
}
const CloudFunction getPlayerXpData{"GetPlayerXpData", GetPlayerXpData};
const CloudFunction onPlayerLoggedOut{"OnPlayerLoggedOut", GetPlayerXpData};

}  // namespace

}  // namespace server
