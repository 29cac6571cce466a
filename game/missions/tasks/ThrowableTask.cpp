#include "game/missions/tasks/ThrowableTask.h"

#include "game/missions/MissionSystem.h"

namespace game {

void ThrowableTask::Begin() {
	ThrowableTaskGeneric::Begin();
	missionRequirement.Activate(*this, MissionSystem::instance->NearestThrowable(throwableType));
	missionRequirement.OnRequirementStateChanged.Add(this, [this] { TellProgress(); });
}

void ThrowableTask::End() {
	ThrowableTaskGeneric::End();
	missionRequirement.Deactivate();
}

void ThrowableTask::SetMissionTarget() {
	MissionTask::SetMissionTarget();
	missionRequirement.Lead();
}

// Whoever has begun needn't be told.
TaskLocalizedData ThrowableTask::GetTaskDescription() const {
	return progress > 0 || missionRequirement.IsAchieved() ? GetTaskLocalizedData() : missionRequirement.Text();
}

}  // namespace game
