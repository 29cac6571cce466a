/*
 * Draws a day's objectives from the catalogue, one for each of six kinds. FetchRandom copies the
 * candidates of a kind, PickFresh narrows them down and picks one at random, and the catalogue
 * itself stays as authored. Upgrades take a detour through FetchSink, which looks at what the
 * player can still upgrade.
 */
#include "game/account/profile/DailyObjectivesContainer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "rules/Career.h"
#include "rules/Fans.h"

namespace game {
namespace {

REGISTER_ASSET(DailyObjectivesContainer);

// Fans only come to those whose studio is known for something, and not everybody has a car.
bool IsOutOfReach(const DailyObjective& objective) {
	switch (objective.gEvent) {
		case GEvent::MeetAndGreet: return DataContainer::studioData.meetAndGreetLevel < rules::Fans::UnscheduledLevel;
		case GEvent::RideCar: return PlayerData::Current().selectedCar.empty();
		default: return false;
	}
}

// A rule that would leave nothing is dropped altogether: with two of three candidates taken one
// remains, but with all three taken all three stay. An empty list stays empty.
void LeaveOut(std::vector<DailyObjective>& candidates, const std::predicate<const DailyObjective&> auto& isUnfit) {
	const bool isAnyLeft = !std::ranges::all_of(candidates, isUnfit);
	if (isAnyLeft) std::erase_if(candidates, isUnfit);
}

DailyObjective PickFresh(std::vector<DailyObjective> candidates, const DailyObjectivesContainer::Ids& taken) {
	if (candidates.empty()) throw engine::ContentError("the day's objectives lack a kind");
	// Reach goes before freshness, as the second rule only sees what the first has left. A
	// reachable objective that the player already has is therefore preferred to a new one out of
	// reach.
	LeaveOut(candidates, IsOutOfReach);
	LeaveOut(candidates, [&](const DailyObjective& objective) {
		return std::ranges::find(taken, objective.dailyObjectiveData.id) != taken.end();
	});
	DailyObjective picked = engine::Random::Pick(candidates);
	// The pick is a copy, so resetting its progress doesn't reach the catalogue.
	picked.dailyObjectiveData.Reset();
	return picked;
}

}  // namespace

std::vector<DailyObjective> DailyObjectivesContainer::CreateDailyObjectives() const {
	using enum rules::DailyObjectiveType;
	std::vector<DailyObjective> day;
	Ids taken;
	// Core comes before Sink on purpose of the ids: when FetchSink falls back to Core, the day's
	// Core objective is already in the list and is avoided if there is another.
	for (const auto type : {GameLoop, CoreMechanic, Core, Sink, Earn, LootBox}) {
		day.push_back(FetchRandom(type, taken));
		taken.push_back(day.back().dailyObjectiveData.id);
	}
	return day;
}

DailyObjective DailyObjectivesContainer::FetchRandom(rules::DailyObjectiveType type, const Ids& taken) const {
	if (type == rules::DailyObjectiveType::Sink) return FetchSink(taken);
	return PickFresh(GetDailyObjectivesBasedOnType(type), taken);
}

// Nobody is asked to upgrade what is at its top already.
DailyObjective DailyObjectivesContainer::FetchSink(const Ids& taken) const {
	constexpr int TopStudioLevel = 30;
	const auto& player = PlayerData::Current();
	const bool houseIsDone = player.GetHouseLevel() == player.maxHouseLevel;
	const bool studioIsDone = DataContainer::studioData.studioLevel == TopStudioLevel;
	// With both at the top there is nothing to upgrade, so a Core objective takes the place.
	if (houseIsDone && studioIsDone)
		return PickFresh(GetDailyObjectivesBasedOnType(rules::DailyObjectiveType::Core), taken);
	auto sinks = GetDailyObjectivesBasedOnType(rules::DailyObjectiveType::Sink);
	if (houseIsDone || studioIsDone) {
		// With the house done the studio is left, and the other way round. Just the first
		// objective for that upgrade is kept, and sinks of other events are dropped too.
		const GEvent left = houseIsDone ? GEvent::StudioUpgraded : GEvent::HouseUpgraded;
		const auto first = std::find_if(sinks.begin(), sinks.end(), [&](const auto& o) { return o.gEvent == left; });
		// If the catalogue has none for it, the list is empty and PickFresh throws.
		sinks = first == sinks.end() ? std::vector<DailyObjective>() : std::vector{*first};
	}
	return PickFresh(std::move(sinks), taken);
}

std::vector<DailyObjective> DailyObjectivesContainer::GetDailyObjectivesBasedOnType(
	rules::DailyObjectiveType type) const {
	std::vector<DailyObjective> found;
	std::copy_if(dailyObjectives.begin(), dailyObjectives.end(), std::back_inserter(found),
				 [&](const DailyObjective& o) { return o.dailyObjectiveData.objectiveType == type; });
	return found;
}

// The pointer leads into dailyObjectives and is valid only until that vector changes. An unknown
// id is logged and gives null.
const DailyObjective* DailyObjectivesContainer::TryGetDailyObjective(std::string_view id) const {
	const auto found = std::find_if(dailyObjectives.begin(), dailyObjectives.end(),
									[&](const DailyObjective& o) { return o.dailyObjectiveData.id == id; });
	if (found != dailyObjectives.end()) return &*found;
	engine::Log::Info("daily objective not found");
	return nullptr;
}

void DailyObjectivesContainer::LogDailyObjectives() const {
	engine::Log::Info("{}", engine::ToJsonText(dailyObjectives));
}

void DailyObjectivesContainer::LogDailyObjectiveData() const {
	std::vector<rules::DailyObjectiveData> states;
	// Gathers the state alone, without the event and the description that LogDailyObjectives
	// writes as well.
	for (const DailyObjective& objective : dailyObjectives) states.push_back(objective.dailyObjectiveData);
	engine::Log::Info("{}", engine::ToJsonText(states));
}

}  // namespace game
