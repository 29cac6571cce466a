#include "game/missions/tasks/FindTargetTask.h"

#include "engine/base/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Object.h"
#include "game/core/StringUtilities.h"
#include "game/missions/FindMissionTarget.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/TaskRandomizer.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsUtilities.h"
#include "game/npc/crowd/PatrolManager.h"

namespace game {
namespace {

// The square of the city around a place.
const Cell* CellOf(const glm::vec3& place) {
	return PatrolManager::instance ? std::as_const(PatrolManager::instance->grid).GetCellIndex(place) : nullptr;
}

void PutAway(FindMissionTarget* target) {
	if (!target) return;
	engine::Object& hidden = target->Owner();
	target->SetEnabled(false);
	// People go with their mission.
	if (!hidden.Get<NpcController>()) MissionSystem::instance->CleanUp(&hidden);
}

}  // namespace

void FindTargetTask::Begin() {
	CreateSearchArea();
	for (int i = 0; i < threshold; ++i) {
		const auto index = static_cast<std::size_t>(i);
		engine::Object* hidden = Hidden(index);
		if (!hidden) continue;
		auto& found = hidden->Add<FindMissionTarget>();
		found.Initialize(HidingPlace(index));
		found.OnTargetFound.Add(this, &FindTargetTask::Found);
		target.emplace_back(&found);
	}
}

void FindTargetTask::CreateSearchArea() {
	CreateMissionLocationTarget(targetLocation, 20);
	if (!customPoints.empty())
		return missionTargetLocation->AdjustToAreaRaduis(targetLocation, {raduis.x, 5, raduis.y}, {});
	const Cell* cell = CellOf(targetLocation);
	if (!cell || cell->cellNPCSlots.empty()) return;  // then it lies near the place itself
	const float size = PatrolManager::instance->grid.GetCellSize();
	missionTargetLocation->AdjustToAreaRaduis(cell->GetCellCenter(size), {size, 5, size}, {});
}

glm::vec3 FindTargetTask::HidingPlace(std::size_t index) const {
	if (index < customPoints.size()) return customPoints[index];
	const Cell* cell = CellOf(targetLocation);
	if (cell && !cell->cellNPCSlots.empty()) return engine::Random::Pick(cell->cellNPCSlots)->Position();
	const glm::vec2 aside = engine::Random::InDisc() * 12.f;
	return targetLocation + glm::vec3(aside.x, 0, aside.y);
}

engine::Object* FindTargetTask::Hidden(std::size_t index) {
	if (targetType == Target::Item) return &MissionItemsHolder::Instance->GetItemGO(throwableType);
	if (index >= taskNpcData.size()) return nullptr;
	const auto found = mission->missionNpcsDictionary.find(taskNpcData[index].npcId);
	if (found == mission->missionNpcsDictionary.end() || !found->second) return nullptr;
	NpcController& npc = *found->second->Get<NpcController>();
	NpcsUtilities::CheckAndDisableHaterBehavior(npc);
	npc.PutAt(HidingPlace(index), npc.Owner().Rotation());
	return found->second;
}

void FindTargetTask::End() {
	for (const auto& hidden : std::exchange(target, {})) {
		if (hidden) hidden->OnTargetFound.RemoveAll(this);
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
