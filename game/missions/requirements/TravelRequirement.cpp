/*
 * Checks whether the player is at the task's target in the right way, on foot or by car. Activate
 * takes the target from the task and passes its enter and leave events on as
 * OnRequirementStateChanged; without a target IsAchieved stays false.
 */
#include "game/missions/requirements/TravelRequirement.h"

#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"

namespace game {

void TravelRequirement::Activate(const MissionTask& task, bool byCar) {
	byCar_ = byCar;
	targetArea = task.area;
	targetLocation = task.missionTargetLocation;
	if (!targetLocation) return;
	targetLocation->OnPlayerEnteredRadius.Add(this, [this] { OnRequirementStateChanged(); });
	targetLocation->OnPlayerLeftRadius.Add(this, [this] { OnRequirementStateChanged(); });
}

void TravelRequirement::Deactivate() {
	targetLocation = nullptr;
	OnRequirementStateChanged.Clear();
}

bool TravelRequirement::IsThere() const {
	return targetLocation && targetLocation->IsPlayerInRaduis();
}

bool TravelRequirement::IsAchieved() const {
	// Both must match: arriving on foot doesn't do for a task by car.
	return IsThere() && CityPlayer::IsInCar() == byCar_;
}

bool TravelRequirement::MustGetOut() const {
	return IsThere() && CityPlayer::IsInCar() && !byCar_;
}

TaskLocalizedData TravelRequirement::Text() const {
	if (MustGetOut()) return {"GetOutHere", {}, true};
	if (targetArea == Area::Any) return {"GoToPlace", {}};
	return {"GoToArea", {TaskLocalizationUtil::GetWayString(targetArea)}};
}

}  // namespace game
