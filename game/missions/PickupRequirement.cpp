#include "game/missions/PickupRequirement.h"

#include "game/missions/MissionTargetLocation.h"
#include "game/missions/MissionTask.h"
#include "game/player/things/Throwable.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

void PickupRequirement::Activate(MissionTask& task, Throwable* item) {
	missionTask = &task;
	throwableItem = item;
	if (item) item->OnThrowableStateChanged.Add(this, &PickupRequirement::HandleRequirement);
}

void PickupRequirement::Deactivate() {
	if (throwableItem) throwableItem->OnThrowableStateChanged.RemoveAll(this);
	OnRequirementStateChanged.Clear();
}

void PickupRequirement::HandleRequirement() {
	if (missionTask->isActive) missionTask->SetMissionTarget();
	OnRequirementStateChanged();
}

void PickupRequirement::Lead() {
	if (!throwableItem || throwableItem->throwableState == ThrowableState::Holding || !NavigationManager::Instance)
		return;
	NavigationManager::Instance->SetMisionTarget(&throwableItem->Owner());
	NavigationManager::Instance->ToggleMissionTrack(true);
}

}  // namespace game
