#include "game/missions/tasks/DeliveryTask.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/things/Throwable.h"

namespace game {

void DeliveryTask::Begin() {
	CreateMissionLocationTarget(area);
	pickupRequirement.Activate(*this, MissionSystem::instance->NearestThrowable(throwableType));
	travelRequirement.Activate(*this);
	pickupRequirement.OnRequirementStateChanged.Add(this, &DeliveryTask::CheckArrival);
	travelRequirement.OnRequirementStateChanged.Add(this, &DeliveryTask::CheckArrival);
	GlobalEventSystem::Instance->Listen(GEvent::ObjectPickup, this, &DeliveryTask::CheckArrival);
}

void DeliveryTask::End() {
	pickupRequirement.Deactivate();
	travelRequirement.Deactivate();
	GlobalEventSystem::Instance->RemoveListener(GEvent::ObjectPickup, this, &DeliveryTask::CheckArrival);
}

void DeliveryTask::SetMissionTarget() {
	MissionTask::SetMissionTarget();
	if (!HoldsIt()) pickupRequirement.Lead();
}

void DeliveryTask::CheckArrival() {
	if (IsFinished()) return;
	if (HoldsIt() && travelRequirement.IsAchieved()) return AddProgress();
	SetMissionTarget();
	TellProgress();
}

// In the hands, also while something out of it is.
bool DeliveryTask::HoldsIt() const {
	const PlayerControllor* player = CityPlayer::Character();
	return player && std::ranges::any_of(MissionSystem::instance->GetThrowables(throwableType), [&](const auto* item) {
			   return item->isPicked && item->Owner().IsWithin(player->Owner());
		   });
}

TaskLocalizedData DeliveryTask::GetTaskDescription() const {
	if (HoldsIt()) return rule ? GetTaskLocalizedData() : travelRequirement.Text();
	return pickupRequirement.IsAchieved() ? GetTaskLocalizedData() : pickupRequirement.Text();
}

std::vector<std::string> DeliveryTask::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetWayString(area)};
}

}  // namespace game
