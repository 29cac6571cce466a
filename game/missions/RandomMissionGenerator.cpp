/*
 * Builds a mission of one to three stages, with one random task in each. The name is drawn first,
 * avoiding those already taken, then tasks are drawn, randomized and given what their kind needs
 * from the mission. One TaskRandomizer serves the whole mission and gathers the people its tasks
 * ask for, so its list is copied over after the last stage.
 */
#include "game/missions/RandomMissionGenerator.h"

#include "game/missions/MissionTaskKinds.h"
#include "game/missions/RandomMissionGeneratorData.h"
#include "game/missions/TaskRandomizer.h"
#include "game/npc/crowd/LocationManager.h"

namespace game {
namespace {

// A small place has all of them as its goal, a larger one lets some pass.
int SelfiesNeeded(int groups, LocationSize size) {
	// Never asks for more groups than there are: 7 in a large place need 4, 3 in a medium one need
	// 2, and a single one needs 1.
	const int spared = size == LocationSize::Large ? 3 : size == LocationSize::Medium ? 2 : 0;
	return std::max(std::min(groups, 2), groups - spared);
}

void AddSelfieGroups(MissionData& mission, MissionTask& task) {
	const Location* location =
		LocationManager::instance ? LocationManager::instance->GetAreaLocation(task.area) : nullptr;
	if (!location) return;
	std::vector<int> places(location->eventSlots.size());
	std::iota(places.begin(), places.end(), 0);
	// Shuffled indices give each group a slot of its own.
	engine::Random::Shuffle(places);
	const int most = static_cast<int>(places.size());
	// Ten slots give 2 to 5 groups; a single slot still draws 2, which is then cut to 1.
	const int groups = std::min(most, engine::Random::Inclusive(2, std::max(2, most / 2)));
	for (int i = 0; i < groups; ++i) {
		mission.eventData.push_back(
			{fmt::format("E_{}", i), EventType::SelfieEvent, task.area, places[static_cast<std::size_t>(i)], true});
	}
	task.threshold = SelfiesNeeded(groups, location->LocationSize);
}

}  // namespace

std::shared_ptr<MissionData> RandomMissionGenerator::GenerateMission(const std::vector<std::string>& taken) const {
	auto mission = std::make_shared<MissionData>();
	mission->isRandomMission = true;
	std::vector<std::string> names;
	std::ranges::copy_if(data_.randomMissionNames, std::back_inserter(names),
						 [&](const auto& name) { return std::ranges::find(taken, name) == taken.end(); });
	// With every name taken, one is used again rather than picking from an empty list.
	mission->missionName = engine::Random::Pick(names.empty() ? data_.randomMissionNames : names);
	mission->description = engine::Random::Pick(data_.randomMissionDescriptions);
	mission->missionGenre = static_cast<rules::MissionGenre>(engine::Random::Below(3));

	TaskRandomizer random;
	bool containsUniqueTask = false;
	const int stages = engine::Random::Inclusive(1, 3);
	for (int i = 0; i < stages; ++i) {
		auto task = DrawTask(containsUniqueTask);
		task->RandomizeTask(random);
		// Has to come before the push, which moves the task away.
		AddRequirements(*mission, *task, random);
		mission->stages.push_back({{std::move(task)}});
	}
	mission->roleSpecificNpcData = random.roleSpecificNpcData;
	mission->missionDifficulty = static_cast<rules::MissionDifficulty>(stages - 1);
	return mission;
}

std::shared_ptr<MissionTask> RandomMissionGenerator::DrawTask(bool& containsUniqueTask) const {
	const auto& unique = data_.eligibleUniqueTaskTypes;
	const auto& generic = data_.eligibleGenericTaskTypes;
	const int choices = static_cast<int>(generic.size() + (containsUniqueTask ? 0 : unique.size()));
	// One number covers both lists, generic first: with 4 generic and 2 unique types, a 5 means
	// the second unique one. After a unique task the range shrinks to the generic ones, so a
	// mission gets at most one.
	const auto drawn = static_cast<std::size_t>(engine::Random::Below(choices));
	if (drawn < generic.size()) return CopyOf(*generic[drawn]);
	containsUniqueTask = true;
	return CopyOf(*unique[drawn - generic.size()]);
}

void RandomMissionGenerator::AddRequirements(MissionData& mission, MissionTask& task, TaskRandomizer&) const {
	if (dynamic_cast<InterruptSelfieTask*>(&task)) AddSelfieGroups(mission, task);
	if (auto* find = dynamic_cast<FindTargetTask*>(&task))
		find->targetLocation = engine::Random::Pick(data_.customPoints);
}

}  // namespace game
