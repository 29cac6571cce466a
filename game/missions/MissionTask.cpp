#include "game/missions/MissionTask.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/MissionTaskInitializer.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

// --- its life

void MissionTask::Initialize() {
	if (isInitialized) return;
	isInitialized = true;
	ended_ = false;
	targetIds.clear();
	mission->currentActiveTask = this;
	MissionTaskInitializer::PlacePeople(*this);
	if (rule) GlobalEventSystem::Instance->Listen(*rule, this, &MissionTask::BreakRule);
	Begin();
	if (!requiresTimer) return;
	if (MissionTimer* countdown = Countdown()) {
		countdown->OnTimerFinished.Add(this, &MissionTask::HandleTimerFinish);
		countdown->TriggerMissionTime(TimeLimit);
	}
}

void MissionTask::RemoveMissionItems() {
	if (!isInitialized || ended_) return;
	ended_ = true;
	if (rule) GlobalEventSystem::Instance->RemoveListener(*rule, this, &MissionTask::BreakRule);
	if (MissionTimer* countdown = Countdown()) countdown->OnTimerFinished.RemoveAll(this);
	End();
	for (const auto& object : taskCreatedGameobjects) MissionSystem::instance->CleanUp(object);
	taskCreatedGameobjects.clear();
	if (isActive) LeadTo(nullptr);
}

void MissionTask::AddProgress() {
	++progress;
	if (IsFinished()) Finish();
	TellProgress();
}

void MissionTask::Finish() {
	RemoveMissionItems();
	OnTaskFinished();
}

void MissionTask::Fail(MissionFailReason reason) {
	LeadTo(nullptr);
	RemoveMissionItems();
	if (mission) mission->Fail(reason);
}

void MissionTask::BreakRule() {
	Fail(MissionFailReason::RuleViolation);
}

void MissionTask::HandleTimerFinish() {
	Fail(MissionFailReason::TimerExpired);
}

MissionTimer* MissionTask::Countdown() const {
	return MissionTimer::OfTheCard();
}

bool MissionTask::CheckIfTargetIsNew(const std::string& id) {
	if (std::find(targetIds.begin(), targetIds.end(), id) != targetIds.end()) return false;
	targetIds.push_back(id);
	return true;
}

TaskLocalizedData MissionTask::TextOfOffer(const MissionData&) const {
	return GetTaskLocalizedData();
}

// --- the arrow

void MissionTask::SetMissionTarget() {
	if (ended_) return;
	isActive = true;
	if (NavigationManager::Instance) NavigationManager::Instance->SetActiveNavigationMission(this);
	if (isInitialized) LeadToTarget();
}

void MissionTask::LeadToTarget() {
	const bool there = !missionTargetLocation || missionTargetLocation->IsPlayerInRaduis();
	LeadTo(there ? NextThing() : &missionTargetLocation->Owner());
}

void MissionTask::LeadTo(engine::Object* place) {
	NavigationManager* navigation = NavigationManager::Instance;
	if (!navigation) return;
	if (place)
		navigation->Guide(NavigationManager::Goal::Mission, *place);
	else
		navigation->EndGuide(NavigationManager::Goal::Mission);
}

MissionTargetLocation* MissionTask::CreateMissionLocationTarget(Area targetArea) {
	missionTargetLocation = MissionItemsHolder::Instance->CreateAreaLocationNavigation(targetArea, *this);
	if (!missionTargetLocation) return nullptr;
	taskCreatedGameobjects.emplace_back(&missionTargetLocation->Owner());
	missionTargetLocation->OnPlayerEnteredRadius.Add(this, &MissionTask::LeadToTarget);
	return missionTargetLocation;
}

MissionTargetLocation& MissionTask::CreateMissionLocationTarget(const glm::vec3& position, float radius) {
	missionTargetLocation = &MissionItemsHolder::Instance->CreateMissionLocationTarget(position, *this, radius);
	taskCreatedGameobjects.emplace_back(&missionTargetLocation->Owner());
	return *missionTargetLocation;
}

}  // namespace game
