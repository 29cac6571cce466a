#include "game/missions/tasks/ChaseTasks.h"

#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"

namespace game {

void ThrowTaskChase::RandomizeTask(TaskRandomizer& random) {
	MissionTaskChase::RandomizeTask(random);
	des = "RandomThrowTaskChase";
	throwableType = random.GenerateThrowableType();
}

void ThrowTaskChase::Begin() {
	MissionTaskChase::Begin();
	pickupRequirement.OnRequirementStateChanged.Add(this, [this] { TellProgress(); });
	pickupRequirement.Activate(*this, throwableType);
}

void ThrowTaskChase::End() {
	MissionTaskChase::End();
	pickupRequirement.Deactivate();
}

void ThrowTaskChase::Watch() {
	if (!isChasing && !pickupRequirement.LookAgain()) Fail(MissionFailReason::ObjectiveFailed);
}

void ThrowTaskChase::SetMissionTarget() {
	MissionTaskChase::SetMissionTarget();
	if (!isChasing) pickupRequirement.Lead();
}

TaskLocalizedData ThrowTaskChase::GetTaskDescription() const {
	return isChasing || pickupRequirement.IsAchieved() ? GetTaskLocalizedData() : pickupRequirement.Text();
}

std::vector<std::string> ThrowTaskChase::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType)};
}

}  // namespace game
