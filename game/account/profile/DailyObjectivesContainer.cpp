#include "game/account/profile/DailyObjectivesContainer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/GameManager.h"
#include "rules/Career.h"

namespace game {
namespace {

REGISTER_ASSET(DailyObjectivesContainer);

DailyObjective PickFresh(const std::vector<DailyObjective>& candidates) {
	if (candidates.empty()) throw engine::ContentError("the day's objectives lack a kind");
	const DailyObjective& picked = engine::Random::Pick(candidates);
	picked.dailyObjectiveData->Reset();
	return picked;
}

}  // namespace

std::vector<DailyObjective> DailyObjectivesContainer::CreateDailyObjectives() const {
	using enum rules::DailyObjectiveType;
	std::vector<DailyObjective> day;
	for (const auto type : {GameLoop, CoreMechanic, Core, Sink, Earn, LootBox}) day.push_back(FetchRandom(type));
	return day;
}

DailyObjective DailyObjectivesContainer::FetchRandom(rules::DailyObjectiveType type) const {
	if (type == rules::DailyObjectiveType::Sink) return FetchSink();
	return PickFresh(GetDailyObjectivesBasedOnType(type));
}

// Nobody is asked to upgrade what is at its top already.
DailyObjective DailyObjectivesContainer::FetchSink() const {
	constexpr int TopStudioLevel = 30;
	const auto& player = GameManager::Instance->PlayerData;
	const bool houseIsDone = player.GetHouseLevel() == player.maxHouseLevel;
	const bool studioIsDone = DataContainer::studioData.studioLevel == TopStudioLevel;
	if (houseIsDone && studioIsDone) {
		// Not one that the player has today already.
		auto others = GetDailyObjectivesBasedOnType(rules::DailyObjectiveType::Core);
		std::erase_if(others, [](const DailyObjective& objective) {
			return std::any_of(DataContainer::dailyObjectiveData.begin(), DataContainer::dailyObjectiveData.end(),
							   [&](const auto& data) { return data.id == objective.dailyObjectiveData->id; });
		});
		return PickFresh(others);
	}
	auto sinks = GetDailyObjectivesBasedOnType(rules::DailyObjectiveType::Sink);
	if (houseIsDone || studioIsDone) {
		const GEvent left = houseIsDone ? GEvent::StudioUpgraded : GEvent::HouseUpgraded;
		const auto first = std::find_if(sinks.begin(), sinks.end(), [&](const auto& o) { return o.gEvent == left; });
		sinks = first == sinks.end() ? std::vector<DailyObjective>() : std::vector{*first};
	}
	return PickFresh(sinks);
}

std::vector<DailyObjective> DailyObjectivesContainer::GetDailyObjectivesBasedOnType(
	rules::DailyObjectiveType type) const {
	std::vector<DailyObjective> found;
	std::copy_if(dailyObjectives.begin(), dailyObjectives.end(), std::back_inserter(found),
				 [&](const DailyObjective& o) { return o.dailyObjectiveData->objectiveType == type; });
	return found;
}

const DailyObjective* DailyObjectivesContainer::TryGetDailyObjective(std::string_view id) const {
	const auto found = std::find_if(dailyObjectives.begin(), dailyObjectives.end(),
									[&](const DailyObjective& o) { return o.dailyObjectiveData->id == id; });
	if (found != dailyObjectives.end()) return &*found;
	engine::Log::Info("daily objective not found");
	return nullptr;
}

}  // namespace game
