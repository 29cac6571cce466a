/*
 * Static access to one container, held as a copy so that the authored asset isn't touched. Before
 * it is initialized and after Cleanup it is empty, and drawing an objective throws a ContentError.
 */
#include "game/account/profile/DailyObjectiveFetcher.h"

namespace game {

void DailyObjectiveFetcher::InitializeDailyObjectiveContainer(const DailyObjectivesContainer& asset) {
	_dailyObjectiveContainer = asset;
}

std::vector<DailyObjective> DailyObjectiveFetcher::GenerateDailyObjectives() {
	return _dailyObjectiveContainer.CreateDailyObjectives();
}

DailyObjective DailyObjectiveFetcher::FetchRandom(rules::DailyObjectiveType type,
												  const std::vector<std::string>& taken) {
	return _dailyObjectiveContainer.FetchRandom(type, taken);
}

// Points into the copy, so don't keep it across a new initialization or Cleanup.
const DailyObjective* DailyObjectiveFetcher::GetDailyObjective(std::string_view id) {
	return _dailyObjectiveContainer.TryGetDailyObjective(id);
}

void DailyObjectiveFetcher::Cleanup() {
	_dailyObjectiveContainer = {};
}

}  // namespace game
