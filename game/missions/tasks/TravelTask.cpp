#include "game/missions/tasks/TravelTask.h"

#include "game/missions/MissionTargetLocation.h"

namespace game {

void TravelTask::Begin() {
	customPoint ? void(CreateMissionLocationTarget(*customPoint, 5)) : void(CreateMissionLocationTarget(area));
	if (missionTargetLocation) missionTargetLocation->OnPlayerEnteredRadius.Add(this, &TravelTask::Arrive);
}

void TravelTask::Arrive() {
	if (!IsFinished()) AddProgress();
}

}  // namespace game
