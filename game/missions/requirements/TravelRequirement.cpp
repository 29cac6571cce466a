#include "game/missions/requirements/TravelRequirement.h"

#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"

namespace game {

void TravelRequirement::Activate(const MissionTask& task) {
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

bool TravelRequirement::IsAchieved() const {
	return targetLocation && targetLocation->IsPlayerInRaduis();
}

TaskLocalizedData TravelRequirement::Text() const {
	if (IsAchieved() && CityPlayer::IsInCar()) return {"GetOutHere", {}};
	if (targetArea == Area::Any) return {"GoToPlace", {}};
	return {"GoToArea", {TaskLocalizationUtil::GetWayString(targetArea)}};
}

}  // namespace game
