#include "game/missions/tasks/InteractableHitTask.h"

#include "game/core/events/GlobalEventSystem.h"

namespace game {

void InteractableHitTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::InteractableHit, this, &InteractableHitTask::CheckMissionRequirement);
	if (area != Area::Any) CreateMissionLocationTarget(area);
}

void InteractableHitTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::InteractableHit, this,
												&InteractableHitTask::CheckMissionRequirement);
}

void InteractableHitTask::CheckMissionRequirement(const EventData& event) {
	if (event.intData != static_cast<int>(interactableType)) return;
	if (CheckIfTargetIsNew(event.stringData) || !isUnique) AddProgress();
}

}  // namespace game
