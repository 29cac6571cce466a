#include "game/economy/daily/DailyObjectiveTimer.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "game/account/line/DataContainer.h"
#include "game/core/StringUtilities.h"

namespace game {

REGISTER_COMPONENT(DailyObjectiveTimer);

void DailyObjectiveTimer::Frame() {
	const auto left = DataContainer::weeklyProgressionData.nextScheduleReset - engine::Clock::UtcNow();
	const auto seconds = std::max(std::chrono::duration_cast<std::chrono::seconds>(left), std::chrono::seconds(0));
	if (std::exchange(secondsTillNextRefresh, seconds.count()) == seconds.count()) return;
	timerText->SetText(StringUtilities::GetTimeString(seconds, "{0:D2}:{1:D2}:{2:D2}"));
}

}  // namespace game
