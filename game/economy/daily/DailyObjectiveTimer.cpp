/*
 * Works out the time to the next reset each frame, but rewrites its two texts only when the whole
 * second has changed.
 */
#include "game/economy/daily/DailyObjectiveTimer.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/DataContainer.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveTimer);

void DailyObjectiveTimer::Frame() {
	const rules::WeeklyProgressionData& week = DataContainer::weeklyProgressionData;
	const engine::Utc now = engine::Clock::UtcNow();
	const auto left = week.nextScheduleReset - now;
	const auto seconds = std::max(std::chrono::duration_cast<std::chrono::seconds>(left), std::chrono::seconds(0));
	// The field starts at -1, which the clamped value never is, so the first frame always writes.
	if (std::exchange(secondsTillNextRefresh, seconds.count()) == seconds.count()) return;
	timerText->SetVariable("T", StringUtilities::GetTimeString(seconds, "{0:D2}:{1:D2}:{2:D2}").c_str());
	// Rounded up to whole hours: 30 hours and 10 minutes left become 31, shown as 1 day and 7
	// hours.
	const auto hours =
		std::chrono::ceil<std::chrono::hours>(week.BeginOfWeek(now) + std::chrono::weeks(1) - now).count();
	weekText->SetVariable("D", int64_t{hours / 24});
	weekText->SetVariable("H", int64_t{hours % 24});
}

}  // namespace game
