#include "game/missions/PickupRequirement.h"

#include "engine/scene/Object.h"
#include "game/missions/TaskLocalizationUtil.h"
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
	throwableItem = nullptr;
	OnRequirementStateChanged.Clear();
}

void PickupRequirement::HandleRequirement() {
	if (missionTask->isActive) missionTask->SetMissionTarget();
	OnRequirementStateChanged();
}

bool PickupRequirement::IsAchieved() const {
	return !throwableItem || throwableItem->throwableState == ThrowableState::Holding;
}

void PickupRequirement::Lead() {
	if (IsAchieved() || !NavigationManager::Instance) return;
	NavigationManager::Instance->SetMisionTarget(&throwableItem->Owner());
	NavigationManager::Instance->ToggleMissionTrack(true);
}

TaskLocalizedData PickupRequirement::Text() const {
	return {"PickUpItem", {TaskLocalizationUtil::GetThrowableTypeString(throwableItem->throwableType)}};
}

}  // namespace game
