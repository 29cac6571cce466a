#include "game/missions/tasks/FindTargetTask.h"

#include "engine/base/Random.h"
#include "game/missions/FindMissionTarget.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"
#include "game/npc/crowd/PatrolManager.h"

namespace game {

void FindTargetTask::Begin() {
	CreateMissionLocationTarget(targetLocation, 20);
	for (int i = 0; i < threshold; ++i) {
		const auto index = static_cast<std::size_t>(i);
		if (index < customPoints.size()) {
			HideAt(customPoints[index]);
			continue;
		}
		const Cell* cell =
			PatrolManager::instance ? PatrolManager::instance->grid.GetCellIndex(targetLocation) : nullptr;
		const glm::vec2 aside = engine::Random::InDisc() * 12.f;
		HideAt(cell && !cell->cellNPCSlots.empty() ? engine::Random::Pick(cell->cellNPCSlots)->Position()
												   : targetLocation + glm::vec3(aside.x, 0, aside.y));
	}
}

void FindTargetTask::HideAt(const glm::vec3& place) {
	engine::Object& item = MissionItemsHolder::Instance->GetItemGO(throwableType);
	auto& target = item.Add<FindMissionTarget>();
	target.Initialize(place);
	target.OnTargetFound.Add(this, &FindTargetTask::Found);
	taskCreatedGameobjects.emplace_back(&item);
}

void FindTargetTask::RandomizeTask(TaskRandomizer& random) {
	des = "TaskDesc_Find_Hidden";
	throwableType = MissionItemsHolder::ConvertToEquipments(random.GenerateThrowableType());
	threshold = engine::Random::Range(1, 5);
	random.GenerateRandomTimer(*this, 120, 301, true);
}

std::vector<std::string> FindTargetTask::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(MissionItemsHolder::ConvertToThrowableType(throwableType))};
}

}  // namespace game
