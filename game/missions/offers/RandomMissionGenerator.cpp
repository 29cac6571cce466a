/*
 * Builds a random mission in one of two ways, chosen by an even draw. RandomizeLayout copies a
 * prepared mission and lets the function at the same index in Layouts fill in its people, places
 * and things. Assemble draws one to three tasks and makes a stage of each. Both work on copies, so
 * the data they draw from stays as it was, and both leave out tool tasks when the requirement
 * check fails.
 */
#include "game/missions/offers/RandomMissionGenerator.h"

#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionTaskKinds.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/offers/RandomMissionGeneratorData.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/npc/crowd/LocationManager.h"

namespace game {
namespace {

// A small place has all of them as its goal, a larger one lets some pass.
int SelfiesNeeded(int groups, LocationSize size) {
	// Four groups in a large place: 4 - 3 is 1, but the floor of two makes it 2. Five in a medium
	// one need 3. A single group needs 1, since the floor never exceeds the number of groups.
	const int spared = size == LocationSize::Large ? 3 : size == LocationSize::Medium ? 2 : 0;
	return std::max(std::min(groups, 2), groups - spared);
}

void AddSelfieGroups(MissionData& mission, MissionTask& task) {
	const Location* location =
		LocationManager::instance ? LocationManager::instance->GetAreaLocation(task.area) : nullptr;
	if (!location) return;
	// Shuffled indices give each group a slot of its own. With 10 slots there are 2 to 5 groups,
	// with 3 slots exactly 2, and with one slot just 1.
	std::vector<int> places(location->eventSlots.size());
	std::iota(places.begin(), places.end(), 0);
	engine::Random::Shuffle(places);
	const int most = static_cast<int>(places.size());
	const int groups = std::min(most, engine::Random::Inclusive(2, std::max(2, most / 2)));
	for (int i = 0; i < groups; ++i) {
		mission.eventData.push_back(
			{fmt::format("E_{}", i), EventType::SelfieEvent, task.area, places[static_cast<std::size_t>(i)], true});
	}
	task.threshold = SelfiesNeeded(groups, location->LocationSize);
}

bool IsTaken(const std::vector<std::string>& taken, const std::string& name) {
	return std::ranges::find(taken, name) != taken.end();
}

// The cast gives null for any other kind of task, which turns into false.
bool UsesATool(const MissionTask& task) {
	return dynamic_cast<const UseableItemTask*>(&task);
}

// The stage and the kind of its first task must fit the layout: at() throws when the stage is
// missing, and the cast to a reference throws when the kind is another. The stage must have a
// task, as front() doesn't check.
template <class T>
T& First(MissionData& mission, std::size_t stage) {
	return dynamic_cast<T&>(*mission.stages.at(stage).tasks.front());
}

// Slot 0 is also the answer when the location is unknown or has no slots.
int AnySlot(Area area) {
	const Location* location = LocationManager::instance ? LocationManager::instance->GetAreaLocation(area) : nullptr;
	return location && !location->Slots.empty() ? engine::Random::Below(static_cast<int>(location->Slots.size())) : 0;
}

// --- whole missions, in the order of the list

// Somebody somewhere is to be hit with something that lies somewhere else.
void DrawThingAndVictim(MissionData& mission, TaskRandomizer& random) {
	const ThrowableType thing = random.GenerateThrowableType();
	// The same draw goes into the required item and into the throwing task below, so what is
	// picked up is what has to be thrown.
	mission.uniqueItemsRequired.front().equipment = MissionItemsHolder::ConvertToEquipments(thing);
	if (MissionsHandler::Instance && !MissionsHandler::Instance->missionSpawnPoints.empty())
		First<PickupItemTask>(mission, 0).missionSpawnPosition =
			engine::Random::Below(static_cast<int>(MissionsHandler::Instance->missionSpawnPoints.size()));
	auto& task = First<ThrowableTaskGeneric>(mission, 1);
	task.throwableType = thing;
	task.area = random.GenerateRandomEventArea();
	task.requiresTimer = true;
	task.TimeLimit = engine::Random::Range(60.f, 180.f);
	// The slot is drawn from the area chosen just above, so the area has to be set first.
	task.taskNpcData.front().slotIndex = AnySlot(task.area);
	mission.roleSpecificNpcData.front().roleSpecificNpc = TaskRandomizer::GenerateRole();
}

void DrawRole(MissionData& mission, TaskRandomizer&) {
	// Drawn once, outside the loop, so that everybody in the mission has the same role.
	const RoleSpecificNpc role = TaskRandomizer::GenerateRole();
	for (RoleSpecificNpcData& npc : mission.roleSpecificNpcData) npc.roleSpecificNpc = role;
}

void DrawNothing(MissionData&, TaskRandomizer&) {}

bool IsForDancers(const NPCSlot& slot) {
	return slot.ForcedAction() == NpcAction::Dancing || slot.ForcedAction() == NpcAction::TiktokDance;
}

// Each at a place where nobody sits or dances.
void DrawBins(MissionData& mission, TaskRandomizer&) {
	const Location* park = LocationManager::instance ? LocationManager::instance->GetAreaLocation(Area::Park) : nullptr;
	std::vector<int> places;
	// Without a park the loop doesn't run, and places stays empty.
	for (std::size_t i = 0; park && i < park->Slots.size(); ++i) {
		if (!park->Slots[i]->ShouldSit && !IsForDancers(*park->Slots[i])) places.push_back(static_cast<int>(i));
	}
	engine::Random::Shuffle(places);
	// Never more bins than suitable places, because each takes its own entry of the shuffled list.
	const auto bins = std::min(places.size(), static_cast<std::size_t>(engine::Random::Range(1, 5)));
	// The copied layout brings props of its own, which would otherwise stay beside the new ones.
	mission.interactablePropsDatas.clear();
	for (std::size_t i = 0; i < bins; ++i)
		mission.interactablePropsDatas.push_back({InteractableType::TrashCan, places[i], Area::Park});
	First<InteractableHitTask>(mission, 0).threshold = std::max(1, static_cast<int>(bins));
}

// The people of a group are to feel a tool.
void DrawGroup(MissionData& mission, TaskRandomizer& random) {
	using enum EventType;
	static constexpr std::array Kinds{SelfieEvent,  ShoutingEvent,    FightingEvent,
									  WorkoutEvent, TiktokDanceEvent, CrowdEvent};
	auto& task = First<UseableItemTask>(mission, 0);
	task.area = random.GenerateRandomEventArea();
	const Location* location =
		LocationManager::instance ? LocationManager::instance->GetAreaLocation(task.area) : nullptr;
	for (NpcEventData& event : mission.eventData) {
		event.eventType = engine::Random::Pick(Kinds);
		// The groups go where the task is. If that location isn't known, they may be anywhere and
		// keep the slot of the layout.
		event.eventArea = location ? task.area : Area::Any;
		if (location) event.eventSlotIndex = engine::Random::Below(static_cast<int>(location->eventSlots.size()));
	}
}

// Goes by position: the first function fills the first entry of missionsToRandomize, and so on.
// Changing the order of one without the other would send a mission to a function that expects
// other tasks.
constexpr std::array<void (*)(MissionData&, TaskRandomizer&), 5> Layouts{DrawThingAndVictim, DrawRole, DrawNothing,
																		 DrawBins, DrawGroup};

}  // namespace

std::shared_ptr<MissionData> RandomMissionGenerator::GenerateMission(const std::vector<std::string>& taken) const {
	const bool fromLayout = engine::Random::Below(2);
	// An empty result from RandomizeLayout isn't a failure; it falls through to Assemble, as does
	// the other half of the draws.
	if (auto mission = fromLayout ? RandomizeLayout(taken) : nullptr) return mission;
	return Assemble(taken);
}

// Empty when all are on offer.
std::shared_ptr<MissionData> RandomMissionGenerator::RandomizeLayout(const std::vector<std::string>& taken) const {
	const bool hasTools = TaskRandomizer::UseableItemTaskRequirementCheck();
	std::vector<std::size_t> free;
	for (std::size_t i = 0; i < std::min(data_.missionsToRandomize.size(), Layouts.size()); ++i) {
		const MissionData& layout = *data_.missionsToRandomize[i];
		// Looks at the first task only, so a tool task later in a layout wouldn't hold it back.
		const bool canBeWon = hasTools || !UsesATool(*layout.FirstTask());
		if (canBeWon && !IsTaken(taken, layout.missionName)) free.push_back(i);
	}
	if (free.empty()) return nullptr;
	const std::size_t drawn = engine::Random::Pick(free);
	auto mission = std::make_shared<MissionData>(*data_.missionsToRandomize[drawn]);
	// Copying the mission copies only the pointers to its tasks. Each task is therefore copied as
	// well, before the layout function writes to it; otherwise the draw would change the prepared
	// mission itself.
	for (MissionStage& stage : mission->stages) {
		for (auto& task : stage.tasks) task = CopyOf(*task);
	}
	mission->isRandomMission = true;
	TaskRandomizer random;
	Layouts[drawn](*mission, random);
	return mission;
}

std::shared_ptr<MissionData> RandomMissionGenerator::Assemble(const std::vector<std::string>& taken) const {
	auto mission = std::make_shared<MissionData>();
	mission->isRandomMission = true;
	std::vector<std::string> names;
	std::ranges::copy_if(data_.randomMissionNames, std::back_inserter(names),
						 [&](const auto& name) { return !IsTaken(taken, name); });
	// When all names are taken, it draws from the full list, so a name can then appear twice.
	mission->missionName = engine::Random::Pick(names.empty() ? data_.randomMissionNames : names);
	mission->description = engine::Random::Pick(data_.randomMissionDescriptions);

	TaskRandomizer random;
	bool containsUniqueTask = false;
	const int stages = engine::Random::Inclusive(1, 3);
	for (int i = 0; i < stages; ++i) {
		auto task = DrawTask(containsUniqueTask);
		task->RandomizeTask(random);
		// Has to stand between its neighbours: it reads the area of the task after RandomizeTask
		// has run, and the pointer is empty once it has been moved into the stage.
		AddRequirements(*mission, *task);
		mission->stages.push_back({{std::move(task)}});
	}
	// One randomizer serves all the stages, so its roles are taken over after the last of them.
	mission->roleSpecificNpcData = random.roleSpecificNpcData;
	return mission;
}

// The flag belongs to the caller and lasts through all the stages: once a unique task is drawn,
// later calls offer only generic ones.
std::shared_ptr<MissionTask> RandomMissionGenerator::DrawTask(bool& containsUniqueTask) const {
	const bool hasTools = TaskRandomizer::UseableItemTaskRequirementCheck();
	std::vector<const MissionTask*> choices;
	for (const auto& task : data_.eligibleGenericTaskTypes) {
		if (hasTools || !UsesATool(*task)) choices.push_back(task.get());
	}
	const auto generic = static_cast<std::ptrdiff_t>(choices.size());
	if (!containsUniqueTask) {
		for (const auto& task : data_.eligibleUniqueTaskTypes) choices.push_back(task.get());
	}
	const auto drawn = engine::Random::Below(static_cast<int>(choices.size()));
	// Generic tasks come first in choices. With 4 generic and 2 unique ones, 0 to 3 are generic,
	// while 4 and 5 set the flag.
	if (drawn >= generic) containsUniqueTask = true;
	return CopyOf(*choices[static_cast<std::size_t>(drawn)]);
}

// Adds what two kinds of task need from outside themselves: groups in the mission for selfies to
// interrupt, and a point from the data for a target to find. Other kinds pass through unchanged.
void RandomMissionGenerator::AddRequirements(MissionData& mission, MissionTask& task) const {
	if (dynamic_cast<InterruptSelfieTask*>(&task)) AddSelfieGroups(mission, task);
	if (auto* find = dynamic_cast<FindTargetTask*>(&task))
		find->targetLocation = engine::Random::Pick(data_.customPoints);
}

}  // namespace game
