#pragma once

#include "engine/base/Event.h"

namespace game {

class DailyObjective;

// What the objectives of the day tell the rest of the game.
struct DailyObjectiveEvents {
	static inline engine::Event<DailyObjective&> DailyObjectiveProgressChanged;
	static inline engine::Event<DailyObjective&> DailyObjectiveFinished;
	static inline engine::Event<> DailyObjectivesReplaced;       // there are others than before
	static inline engine::Event<int> OnDailyObjectiveClaimed;    // with the week's points
	static inline engine::Event<int> OnWeeklyObjectiveUnlocked;  // a chest of the week is reached
	static inline engine::Event<int> OnWeeklyObjectiveClaimed;
};

}  // namespace game
