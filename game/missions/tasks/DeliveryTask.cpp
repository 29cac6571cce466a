/*
 * Leads the player first to a thing and then to the area, and finishes once both requirements hold
 * at the same moment. Changes of either requirement and every pickup call CheckArrival, while
 * Watch looks again for what no event reports.
 */
#include "game/missions/tasks/DeliveryTask.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/city/MissionTargetLocation.h"
#include "game/missions/tasks/TaskLocalizationUtil.h"

namespace game {

void DeliveryTask::Begin() {
	CreateMissionLocationTarget(area);
	pickupRequirement.Activate(*this, {throwableType});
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

// The thing's place comes first; once the requirement names none, the base target leads on.
engine::Object* DeliveryTask::Target() const {
	engine::Object* thing = pickupRequirement.Place();
	return thing ? thing : MissionTask::Target();
}

void DeliveryTask::CheckArrival() {
	// Several signals can report the same arrival; this keeps it from being counted twice.
	if (IsFinished()) return;
	if (pickupRequirement.IsAchieved() && travelRequirement.IsAchieved()) return AddProgress();
	LeadOn();
	TellProgress();
}

void DeliveryTask::Watch() {
	if (!pickupRequirement.LookAgain()) return Fail(MissionFailReason::ObjectiveFailed);
	// Whoever gets out of the car at the very place is there, too.
	if (pickupRequirement.IsAchieved() && travelRequirement.IsAchieved()) CheckArrival();
}

TaskLocalizedData DeliveryTask::GetTaskDescription() const {
	// Losing the thing on the way brings the pickup text back, since the state is asked each time.
	if (!pickupRequirement.IsAchieved()) return pickupRequirement.Text();
	return rule ? GetTaskLocalizedData() : travelRequirement.Text();
}

std::vector<std::string> DeliveryTask::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetWayString(area)};
}

}  // namespace game
