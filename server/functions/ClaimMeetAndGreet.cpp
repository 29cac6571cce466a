/*
 * Lets a player take photos with fans, in scheduled and unscheduled periods that each have their
 * own start and count of takes. Both calls go through CurrentPeriods, which restarts what is over,
 * so limits are checked against fresh counts. A claim checks them, stores the new takes and then
 * pays.
 */
#include "rules/DataKeys.h"
#include "rules/Fans.h"
#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Days.h"
#include "server/Earnings.h"
#include "server/Title.h"

namespace server {

namespace {

using Keys = rules::PlayerReadonlyDataKeys;
using rules::Currency;
using rules::Fans;

// The takes of the periods that run; a period that is over begins again.
rules::MeetAndGreetData CurrentPeriods(Call& call, Player& player) {
	const auto stored = player.Record<rules::MeetAndGreetData>(Keys::MeetAndGreetFeature);
	auto data = stored.value_or(rules::MeetAndGreetData{});
	data.activateUnscheduledDate = Past(data.activateUnscheduledDate, call.now);
	data.activateScheduledDate = Past(data.activateScheduledDate, call.now);
	// A player without a record gets one stored even if no period has ended. Otherwise it is
	// written only when one restarts.
	bool changed = !stored;
	if (Fans::IsUnscheduledOver(data, call.now)) {
		data.unscheduledTakes = 0;
		data.activateUnscheduledDate = call.now;
		changed = true;
	}
	if (Fans::IsScheduledOver(data, call.now)) {
		data.scheduledTakes = 0;
		data.activateScheduledDate = call.now;
		changed = true;
	}
	if (changed) player.SetRecord(Keys::MeetAndGreetFeature, data);
	return data;
}

rules::MeetAndGreetResult InitMeetAndGreetData(Call& call, const rules::RequestsBase&) {
	return {200, "", CurrentPeriods(call, call.Caller())};
}
const CloudFunction initMeetAndGreetData{"InitMeetAndGreetData", InitMeetAndGreetData};

// A photo with fans. A missed one still pleases them, but brings a quarter and no gems.
rules::ClaimMeetAndGreetResult ClaimMeetAndGreet(Call& call, const rules::ClaimMeetAndGreetRequest& request) {
	Player& caller = call.Caller();
	auto data = CurrentPeriods(call, caller);
	rules::ClaimMeetAndGreetResult result;
	const int level = StudioOf(caller, call.now).meetAndGreetLevel;
	const bool scheduled = request.scheduledNpcCount != 0;
	const int fans = scheduled ? request.scheduledNpcCount : Fans::OfACrowd;
	// A scheduled request may ask for no more fans than are left: with 10 allowed and 8 taken, 2
	// pass and 3 don't. A negative number would lower the takes, so it is refused first.
	if (fans < 0 || fans > Fans::MostOfACrowd || level < Fans::UnscheduledLevel ||
		(scheduled && (level < Fans::ScheduledLevel || fans > Fans::Scheduled(level) - data.scheduledTakes)) ||
		(!scheduled && data.unscheduledTakes >= Fans::UnscheduledTakes)) {
		result.responseCode = 403;
		result.message = "No fans are waiting";
		return result;
	}
	// The counters differ in unit: 3 scheduled fans add 3, while an unscheduled crowd adds 1
	// whatever its size.
	if (scheduled)
		data.scheduledTakes += fans;
	else
		++data.unscheduledTakes;
	caller.SetRecord(Keys::MeetAndGreetFeature, data);

	const auto& reward = call.title.Tables().fans;
	// Counted in quarters: at 8 a fan, 3 fans bring 24, or 6 when missed. The division has to come
	// last, as 1 / 4 alone is 0 in whole numbers.
	const int share = request.isSuccess ? 4 : 1;
	result.MoneyAmount = reward.money * fans * share / 4;
	result.FollowersAmount = reward.followers * fans * share / 4;
	result.XpAmount = reward.experience * fans * share / 4;
	// The chance is a percentage, compared in hundredths: at 2.5, draws from 0 to 249 win and 250
	// doesn't.
	if (request.isSuccess && static_cast<float>(call.Draw(0, 9999)) / 100 < reward.gemChance) result.Gems = reward.gems;
	caller.Grant(Currency::Money, result.MoneyAmount);
	caller.Grant(Currency::Followers, result.FollowersAmount);
	caller.Grant(Currency::Gems, result.Gems);
	GainExperience(call, caller, result.XpAmount);

	result.responseCode = 200;
	result.unscheduledTakes = data.unscheduledTakes;
	result.scheduledTakes = data.scheduledTakes;
	result.PlayerLevel = caller.Level();
	return result;
}
const CloudFunction claimMeetAndGreet{"ClaimMeetAndGreet", ClaimMeetAndGreet};

}  // namespace

}  // namespace server
