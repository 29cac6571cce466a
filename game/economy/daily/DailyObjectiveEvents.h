#pragma once

#include "engine/base/Event.h"
#include "game/account/profile/DailyObjective.h"

namespace game {

// What the objectives of the day tell those who show them.
struct DailyObjectiveEvents {
	static inline engine::Event<const DailyObjective&> DailyObjectiveProgressChanged;
	static inline engine::Event<const DailyObjective&> DailyObjectiveFinished;
	static inline engine::Event<int> OnDailyObjectiveClaimed;    // with the week's points
	static inline engine::Event<int> OnWeeklyObjectiveUnlocked;  // a chest of the week is reached
	static inline engine::Event<int> OnWeeklyObjectiveClaimed;
};

}  // namespace game
