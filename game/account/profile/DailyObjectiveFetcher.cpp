#include "game/account/profile/DailyObjectiveFetcher.h"

namespace game {

void DailyObjectiveFetcher::InitializeDailyObjectiveContainer(const DailyObjectivesContainer& asset) {
	_dailyObjectiveContainer = asset;
	// Its own states: what a day does to them must not reach the authored ones.
	for (DailyObjective& objective : _dailyObjectiveContainer.dailyObjectives)
		objective.dailyObjectiveData = std::make_shared<rules::DailyObjectiveData>(*objective.dailyObjectiveData);
}

std::vector<DailyObjective> DailyObjectiveFetcher::GenerateDailyObjectives() {
	return _dailyObjectiveContainer.CreateDailyObjectives();
}

DailyObjective DailyObjectiveFetcher::FetchRandom(rules::DailyObjectiveType type,
												  const std::vector<std::string>& taken) {
	return _dailyObjectiveContainer.FetchRandom(type, taken);
}

const DailyObjective* DailyObjectiveFetcher::GetDailyObjective(std::string_view id) {
	return _dailyObjectiveContainer.TryGetDailyObjective(id);
}

void DailyObjectiveFetcher::Cleanup() {
	_dailyObjectiveContainer = {};
}

}  // namespace game
