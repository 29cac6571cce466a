#include "game/missions/tasks/ThrowableTask.h"

#include "game/missions/MissionSystem.h"

namespace game {

void ThrowableTask::Begin() {
	ThrowableTaskGeneric::Begin();
	missionRequirement.Activate(*this, MissionSystem::instance->NearestThrowable(throwableType));
}

void ThrowableTask::End() {
	ThrowableTaskGeneric::End();
	missionRequirement.Deactivate();
}

void ThrowableTask::SetMissionTarget() {
	MissionTask::SetMissionTarget();
	missionRequirement.Lead();
}

}  // namespace game
