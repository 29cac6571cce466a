/*
 * Hides things or people around a place and counts them as the player finds them. Begin marks the
 * search area, picks the places and gives each hidden object a FindMissionTarget that reports to
 * Found. If nothing is found for a while, NextThing starts to point at the nearest one left. End
 * stops listening and puts everything away, either at once or when the mission is over.
 */
#include "game/missions/tasks/FindTargetTask.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Object.h"
#include "game/core/StringUtilities.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionNavigator.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/city/FindMissionTarget.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/offers/TaskRandomizer.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsUtilities.h"
#include "game/npc/crowd/PatrolManager.h"

namespace game {
namespace {

// The square of the city around a place.
const Cell* CellOf(const glm::vec3& place) {
	return PatrolManager::instance ? std::as_const(PatrolManager::instance->grid).GetCellIndex(place) : nullptr;
}

// Things at once: who takes the same mission again must not find those of the last time. People go with their mission.
void PutAway(FindMissionTarget* target) {
	if (!target) return;
	engine::Object& hidden = target->Owner();
	target->SetEnabled(false);
	// An NPC only loses its marker here; its object is left to the mission.
	if (!hidden.Get<NpcController>()) MissionSystem::instance->ForceCleanUp(hidden);
}

}  // namespace

void FindTargetTask::Begin() {
	CreateSearchArea();
	lastFound_ = engine::Clock::Now();
	// Holds at least threshold places, so the index below stays in range. With five written points
	// and a threshold of 3, the first three are used.
	const std::vector<glm::vec3> places = HidingPlaces();
	for (int i = 0; i < threshold; ++i) {
		const auto index = static_cast<std::size_t>(i);
		engine::Object* hidden = Hidden(index, places[index]);
		// No object could be had for this place, so it gets no marker.
		if (!hidden) continue;
		auto& found = hidden->Add<FindMissionTarget>();
		found.Initialize(places[index]);
		found.OnTargetFound.Add(this, &FindTargetTask::Found);
		target.emplace_back(&found);
	}
}

void FindTargetTask::CreateSearchArea() {
	CreateMissionLocationTarget(targetLocation, 20);
	if (!customPoints.empty())
		return missionTargetLocation->AdjustToAreaRaduis(targetLocation, {raduis.x, 5, raduis.y}, {});
	const Cell* cell = CellOf(targetLocation);
	// CellOf gives null without a PatrolManager, so the manager can be used below without a test.
	if (!cell || cell->cellNPCSlots.empty()) return;  // then it lies near the place itself
	const float size = PatrolManager::instance->grid.GetCellSize();
	missionTargetLocation->AdjustToAreaRaduis(cell->GetCellCenter(size), {size, 5, size}, {});
}

// Those that were written; then anywhere around, well away from each other and from the player if there is room.
std::vector<glm::vec3> FindTargetTask::HidingPlaces() const {
	std::vector<glm::vec3> places = customPoints;
	std::vector<glm::vec3> around;
	const Cell* cell = CellOf(targetLocation);
	if (cell) {
		for (const auto& slot : cell->cellNPCSlots) around.push_back(slot->Position());
	}
	// Shuffled because the search below takes the first slot that fits; otherwise each game would
	// hide things in the same slots.
	engine::Random::Shuffle(around);
	const glm::vec3 player = MissionNavigator::PlayerInCity();
	const auto isApart = [&](const glm::vec3& place) {
		constexpr float Apart = 12;  // metres
		return glm::distance(place, player) > Apart && std::ranges::none_of(places, [&](const glm::vec3& other) {
				   return glm::distance(place, other) < Apart;
			   });
	};
	while (std::ssize(places) < threshold) {
		const auto apart = std::ranges::find_if(around, isApart);
		// Distance is a wish, not a condition: if no slot is 12 metres from the player and all
		// chosen places, the first one left is taken.
		const auto next = apart == around.end() ? around.begin() : apart;
		if (next == around.end()) {
			// No slots are left or there never were any, so a random point within 12 metres of the
			// target is used. This also guarantees that the loop ends: with a threshold of 4, no
			// written points and three slots, the fourth place comes from here.
			const glm::vec2 aside = engine::Random::InDisc() * 12.f;
			places.push_back(targetLocation + glm::vec3(aside.x, 0, aside.y));
		} else {
			places.push_back(*next);
			// A slot is used once, so two things can't share it.
			around.erase(next);
		}
	}
	return places;
}

// Whoever has searched in vain for a while is led there.
engine::Object* FindTargetTask::NextThing() const {
	constexpr double Patience = 40;  // seconds
	// Null means no hint yet. The wait begins with the task and again with each find.
	if (engine::Clock::Now() - lastFound_ < Patience) return nullptr;
	std::vector<engine::Object*> hidden;
	for (const auto& each : target) {
		if (each && !each->IsFound()) hidden.push_back(&each->Owner());
	}
	return MissionNavigator::Nearest(hidden);
}

void FindTargetTask::Found() {
	// Set before the progress is added, so that anything asking for a hint during that call
	// already finds the wait renewed.
	lastFound_ = engine::Clock::Now();
	AddProgress();
}

engine::Object* FindTargetTask::Hidden(std::size_t index, const glm::vec3& place) {
	// A thing is only fetched here; its place is passed on by Begin through Initialize. A person
	// is moved to the place below.
	if (targetType == Target::Item) return &MissionItemsHolder::Instance->GetItemGO(throwableType);
	if (index >= taskNpcData.size()) return nullptr;
	// People are matched by position: the second place goes to the second entry of taskNpcData,
	// looked up among the mission's NPCs by its id.
	const auto found = mission->missionNpcsDictionary.find(taskNpcData[index].npcId);
	if (found == mission->missionNpcsDictionary.end() || !found->second) return nullptr;
	NpcController& npc = *found->second->Get<NpcController>();
	NpcsUtilities::CheckAndDisableHaterBehavior(npc);
	npc.PutAt(place, npc.Owner().Rotation());
	return found->second;
}

void FindTargetTask::End() {
	// The member is emptied before anything is put away, so the task holds no finished targets
	// afterwards.
	for (const auto& hidden : std::exchange(target, {})) {
		if (hidden) hidden->OnTargetFound.RemoveAll(this);
		// Later tasks may need what was found. The reference is copied into the callback and may
		// have become null by then, which PutAway allows for.
		if (neededForNextTasks)
			mission->WhenOver([hidden] { PutAway(hidden); });
		else
			PutAway(hidden);
	}
}

void FindTargetTask::RandomizeTask(TaskRandomizer& random) {
	des = "TaskDesc_Find_Hidden";
	throwableType = random.GenerateItemEquipment();
	threshold = engine::Random::Range(1, 5);
	random.GenerateRandomTimer(*this, 120, 301, true);
}

std::vector<std::string> FindTargetTask::TextArguments() const {
	return {StringUtilities::GetSpriteHTML(engine::EnumName(throwableType))};
}

}  // namespace game
