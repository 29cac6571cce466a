/*
 * Resets what a player's records hold for a day, half a day or a week once that time is over.
 * BeginDay first mends times noted ahead of the clock, then goes through the gifts, the login
 * streak and the weekly progress. A time too far ahead turns into the zero time, so what waits for
 * it is due at once.
 */
#include "server/Days.h"

#include "rules/Career.h"
#include "rules/Daily.h"
#include "rules/DataKeys.h"
#include "rules/Energy.h"
#include "server/ObjectiveClaims.h"
#include "server/Player.h"
#include "server/Title.h"

namespace server {

using Keys = rules::PlayerReadonlyDataKeys;

engine::Utc DayOf(engine::Utc time) {
	return std::chrono::floor<std::chrono::days>(time);
}

engine::Utc NextRefresh(engine::Utc time) {
	using HalfDays = std::chrono::duration<int, std::ratio<43200>>;
	// A time right on a boundary gets the next one: 09:30 gives 12:00, and 12:00 gives midnight.
	return std::chrono::floor<HalfDays>(time) + HalfDays(1);
}

engine::Utc Past(engine::Utc time, engine::Utc now) {
	return time > now + rules::Energy::ClockDrift ? engine::Utc() : time;
}

engine::Utc Plausible(engine::Utc time, engine::Utc now) {
	return time > now + std::chrono::days(1) ? engine::Utc() : time;
}

namespace {

// What was noted while the clock was ahead would hold the player up until then.
template <class T>
void Mend(Player& player, const char* key, engine::Utc now, std::initializer_list<engine::Utc T::*> times) {
	auto record = player.Record<T>(key);
	if (!record) return;
	bool isMended = false;
	for (const auto time : times) {
		const engine::Utc past = Past((*record).*time, now);
		isMended |= std::exchange((*record).*time, past) != past;
	}
	// Stored only when a time has changed, so an ordinary call writes nothing here.
	if (isMended) player.SetRecord(key, *record);
}

}  // namespace

void BeginDay(Player& player, engine::Utc now, const Title& title) {
	using rules::MeetAndGreetData;
	Mend(player, Keys::MeetAndGreetFeature, now,
		 {&MeetAndGreetData::activateUnscheduledDate, &MeetAndGreetData::activateScheduledDate});
	Mend(player, Keys::CheckinData, now, {&rules::CheckInData::activationDay});
	Mend(player, Keys::VideoEditor, now, {&rules::VideoEditorData::freeRollResetTime});
	player.BeginFutureItems();

	const engine::Utc today = DayOf(now);
	// A claim dated too far ahead counts as past, or it would block the gifts until that day came.
	const auto isPast = [&](engine::Utc claimed) { return DayOf(Past(claimed, now)) < today; };

	auto gifts = player.Record<rules::DailyGiftData>(Keys::DailyGiftData);
	if (!gifts)
		player.SetRecord(Keys::DailyGiftData, rules::DailyGiftData{});
	else if ((!gifts->claimedGifts.empty() && isPast(gifts->claimedDate)) ||
			 (gifts->isDailyGiftClaimed && isPast(gifts->claimedEnergyDate))) {
		// The two claims have their own dates: one may run out while the other still holds for
		// today.
		if (isPast(gifts->claimedDate)) gifts->claimedGifts.clear();
		if (isPast(gifts->claimedEnergyDate)) gifts->isDailyGiftClaimed = false;
		player.SetRecord(Keys::DailyGiftData, *gifts);
	}

	const auto logins = player.Record<rules::DailyLoginData>(Keys::DailyLogin);
	if (!logins || rules::DailyLoginData{0, Plausible(logins->activationDay, now)}.IsMissed(now))
		player.SetRecord(Keys::DailyLogin, rules::DailyLoginData{0, today});

	auto week = player.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression);
	// A player without this record gets none here, and no refresh of the objectives either.
	if (week && Plausible(week->nextScheduleReset, now) <= now) {
		const engine::Utc due = std::exchange(week->nextScheduleReset, NextRefresh(now));
		week->forceDailyObjectivesRefresh = true;
		auto claims = ObjectiveClaims::Of(player);
		claims.Refresh();
		claims.Store(player);
		// The second taken off puts a reset due just as a week begins into the week before, so the
		// new week still starts. A reset due later in the same week only refreshes the objectives.
		if (week->BeginOfWeek(due - std::chrono::seconds(1)) < week->BeginOfWeek(now))
			week->BeginWeek(title.ChestPoints());
		player.SetRecord(Keys::WeeklyProgression, *week);
	}
}

}  // namespace server
