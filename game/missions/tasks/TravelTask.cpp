#include "game/missions/tasks/TravelTask.h"

#include "game/account/profile/PlayerData.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

void TravelTask::Begin() {
	customPoint ? void(CreateMissionLocationTarget(*customPoint, 5)) : void(CreateMissionLocationTarget(area));
	travelRequirement.Activate(*this);
	travelRequirement.OnRequirementStateChanged.Add(this, &TravelTask::Arrive);
}

bool TravelTask::CanBeOffered() const {
	return !byCar || !PlayerData::Current().selectedCar.empty();
}

TaskLocalizedData TravelTask::GetTaskDescription() const {
	return travelRequirement.IsAchieved() ? travelRequirement.Text() : GetTaskLocalizedData();
}

void TravelTask::Arrive() {
	if (travelRequirement.IsAchieved() && !IsFinished()) AddProgress();
}

std::vector<std::string> TravelTask::TextArguments() const {
	return {TaskLocalizationUtil::GetWayString(area)};
}

}  // namespace game
