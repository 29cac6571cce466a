#include "server/Days.h"

#include "rules/Daily.h"
#include "server/Player.h"

namespace server {

using Keys = rules::PlayerReadonlyDataKeys;

engine::Utc DayOf(engine::Utc time) {
	return std::chrono::floor<std::chrono::days>(time);
}

void BeginDay(Player& player, engine::Utc now) {
	const engine::Utc today = DayOf(now);

	auto gifts = player.Record<rules::DailyGiftData>(Keys::DailyGiftData);
	if (!gifts)
		player.SetRecord(Keys::DailyGiftData, rules::DailyGiftData{});
	else if ((!gifts->claimedGifts.empty() && DayOf(gifts->claimedDate) < today) ||
			 (gifts->isDailyGiftClaimed && DayOf(gifts->claimedEnergyDate) < today)) {
		if (DayOf(gifts->claimedDate) < today) gifts->claimedGifts.clear();
		if (DayOf(gifts->claimedEnergyDate) < today) gifts->isDailyGiftClaimed = false;
		player.SetRecord(Keys::DailyGiftData, *gifts);
	}

	// A claim is open for one day from `activationDay` on.
	auto logins = player.Record<rules::DailyLoginData>(Keys::DailyLogin);
	if (!logins || logins->activationDay + std::chrono::days(1) <= now)
		player.SetRecord(Keys::DailyLogin, rules::DailyLoginData{0, today});

	auto week = player.Record<rules::WeeklyProgressionData>(Keys::WeeklyProgression);
	if (week && week->nextScheduleReset <= now) {
		const engine::Utc due = std::exchange(week->nextScheduleReset, today + std::chrono::days(1));
		week->forceDailyObjectivesRefresh = true;
		// Points are for a week; it begins on Monday.
		const auto monday = [](engine::Utc day) {
			const auto days = std::chrono::floor<std::chrono::days>(day);
			return days - (std::chrono::weekday(days) - std::chrono::Monday);
		};
		if (monday(due - std::chrono::seconds(1)) < monday(now)) {
			week->totalWeeklyPoints = 0;
			week->claimedLootBoxesIndecies.clear();
		}
		player.SetRecord(Keys::WeeklyProgression, *week);
	}
}

}  // namespace server
