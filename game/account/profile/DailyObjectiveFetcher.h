#pragma once

#include <string_view>
#include <vector>

#include "game/account/profile/DailyObjectivesContainer.h"

namespace game {

// Draws the objectives of a day from a working copy of the authored ones.
class DailyObjectiveFetcher {
public:
	static void InitializeDailyObjectiveContainer(const DailyObjectivesContainer& asset);
	static std::vector<DailyObjective> GenerateDailyObjectives();
	static DailyObjective FetchRandom(rules::DailyObjectiveType type, const std::vector<std::string>& taken);
	// Null when there is none.
	static const DailyObjective* GetDailyObjective(std::string_view id);
	static const DailyObjectivesContainer& Container() { return _dailyObjectiveContainer; }
	static void Cleanup();

private:
	static inline DailyObjectivesContainer _dailyObjectiveContainer;
};

}  // namespace game
