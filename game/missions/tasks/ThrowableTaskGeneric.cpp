#include "game/missions/tasks/ThrowableTaskGeneric.h"

#include "game/core/events/EventData.h"
#include "game/missions/TaskLocalizationUtil.h"
#include "game/missions/TaskRandomizer.h"

namespace game {

void ThrowableTaskGeneric::Begin() {
	CountPeopleTask::Begin();
	missionRequirement.OnRequirementStateChanged.Add(this, [this] { TellProgress(); });
	missionRequirement.Activate(*this, throwableType);
}

void ThrowableTaskGeneric::End() {
	CountPeopleTask::End();
	missionRequirement.Deactivate();
}

void ThrowableTaskGeneric::Watch() {
	if (!missionRequirement.LookAgain()) Fail(MissionFailReason::ObjectiveFailed);
}

void ThrowableTaskGeneric::SetMissionTarget() {
	CountPeopleTask::SetMissionTarget();
	missionRequirement.Lead();
}

TaskLocalizedData ThrowableTaskGeneric::GetTaskDescription() const {
	return missionRequirement.IsAchieved() ? GetTaskLocalizedData() : missionRequirement.Text();
}

bool ThrowableTaskGeneric::IsMeant(const EventData& event) const {
	return event.throwableType == throwableType;
}

std::vector<std::string> ThrowableTaskGeneric::TextArguments() const {
	return {TaskLocalizationUtil::GetThrowableTypeString(throwableType), TaskLocalizationUtil::GetAreaString(area)};
}

void ThrowableTaskGeneric::RandomizeTask(TaskRandomizer& random) {
	des = "RandomThrowTaskDesc";
	area = random.GenerateRandomArea();
	throwableType = random.GenerateThrowableType();
	threshold = engine::Random::Range(3, 11);
	random.GenerateRandomTimer(*this, 60, 181, false);
}

}  // namespace game
