#include "game/missions/tasks/DeliveryTask.h"

#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/things/Throwable.h"
#include "game/player/CityPlayer.h"

namespace game {

void DeliveryTask::Begin() {
	CreateMissionLocationTarget(area);
	if (missionTargetLocation) missionTargetLocation->OnPlayerEnteredRadius.Add(this, &DeliveryTask::CheckArrival);
	pickupRequirement.Activate(*this, MissionSystem::instance->NearestThrowable(throwableType));
	pickupRequirement.OnRequirementStateChanged.Add(this, &DeliveryTask::CheckArrival);
}

void DeliveryTask::End() {
	pickupRequirement.Deactivate();
}

void DeliveryTask::SetMissionTarget() {
	MissionTask::SetMissionTarget();
	pickupRequirement.Lead();
}

void DeliveryTask::CheckArrival() {
	const auto* hands = CityPlayer::Character()->Get<Player_Pick>();
	const Throwable* held = hands ? hands->GetCurrentThrowable() : nullptr;
	const bool there = missionTargetLocation && missionTargetLocation->IsPlayerInRaduis();
	if (there && held && held->throwableType == throwableType && !IsFinished()) AddProgress();
}

std::vector<std::string> DeliveryTask::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetAreaString(area)};
}

}  // namespace game
