/*
 * Takes the card of the running mission from task to task. SetCardData binds a mission and shows
 * its first task. A finished task starts a closing animation, and a task handed to ShowTask while
 * that runs waits in next_ until SlideIn fills it in. ShowTask reads the mission for timers and
 * roles, so mission has to be set before it is called. ClearTasks drops both and hides the card.
 */
#include "game/missions/screens/MissionCardData.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionUtilities.h"
#include "game/missions/screens/MissionCard.h"
#include "game/missions/screens/MissionDialog.h"
#include "game/missions/screens/MissionScoreTimer.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/missions/screens/TaskCheckItem.h"
#include "game/missions/tasks/MissionTaskScore.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/map/Pulsating.h"

namespace game {

REGISTER_COMPONENT(MissionCardData);

void MissionCardData::SetCardData(Mission& newMission) {
	mission = &newMission;
	Owner().SetActive(true);
	missionTitle->SetEntry(LocalizationKeys::Instance().MissionsTable, newMission.Name());
	missionInfo->SetActive(true);
	missionInfo->Get<Pulsating>()->SetEnabled(MissionUtilities::CheckIfRoleSpecificUsedInTask(*newMission.missionData));
	for (const MissionStage& stage : newMission.stages) {
		// Tasks of later stages are subscribed to here as well, so moving on to another stage
		// needs no new subscription.
		for (const auto& task : stage.tasks) task->OnTaskFinished.Add(this, &MissionCardData::ShowNextTask);
	}
	ShowTask(*newMission.Stage().tasks.front());
}

void MissionCardData::SetCustomCardData(const std::string& title, const std::string& task) {
	missionTitle->SetEntry(LocalizationKeys::Instance().MissionsTable, title);
	Owner().SetActive(true);
	currentActiveTask->SetCustomDescription(task);
	scoreBar->SetActive(false);
	missionInfo->SetActive(false);
}

void MissionCardData::StopMissionInfoAnimation() {
	missionInfo->Get<Pulsating>()->SetEnabled(false);
	missionInfo->SetLocalScale(glm::vec3(1));
}

void MissionCardData::ShowTask(MissionTask& task) {
	// The clock follows the new task at once, even if its text still has to wait for the
	// animation.
	ShowTime(task);
	if (_sequence.IsRunning())
		next_ = &task;
	else
		Fill(task);
}

void MissionCardData::ShowTime(const MissionTask& task) {
	MissionTimer* countdown = MissionTimer::OfTheCard();
	if (!countdown) return;
	// A timer for the whole mission is paused during tasks that don't count towards it. Without
	// one, the clock is reset unless the task needs it.
	if (mission->missionData->missionTimer > 0)
		countdown->PauseTimer(!task.isTaskInMissionTimer);
	else if (!task.requiresTimer)
		countdown->ResetMissionTime();
}

void MissionCardData::Fill(MissionTask& task) {
	scoreBar->SetActive(dynamic_cast<const MissionTaskScore*>(&task));
	currentActiveTask->AddMissionTasksDescription(task);
	PlayerOnScreenControls::tellsHowToHit = task.IsDoneByHitting();
	ShowWho(task);
	if (auto* card = Get<MissionCard>()) card->ShowNews();
}

// Several of different kinds are shown only by the dialog.
void MissionCardData::ShowWho(const MissionTask& task) {
	// A photo still being taken for the task before must not turn up on this one.
	photographer_.Stop();
	photo_->Owner().SetActive(false);
	const auto roles = MissionUtilities::RolesIn(task, *mission->missionData);
	const auto isSame = [&](const RoleSpecificNpcData& role) {
		return role.roleSpecificNpc == roles.front().roleSpecificNpc;
	};
	// all_of is true for an empty list, so emptiness is tested first. Two entries with the same
	// role give a photo, two different roles give none.
	if (!roles.empty() && std::ranges::all_of(roles, isSame))
		photographer_ = Run(ShowPhoto(roles.front().roleSpecificNpc));
}

engine::Routine MissionCardData::ShowPhoto(RoleSpecificNpc role) {
	const auto taking = MissionTrackingUI::Instance->GetMissionDialog().TakePhoto(role);
	const auto photo = co_await taking;
	photo_->SetSprite(photo);
	photo_->Owner().SetActive(photo != nullptr);
}

// --- from one task to the next

void MissionCardData::ShowNextTask() {
	_sequence = currentActiveTask->StartFinishingAnimation();
	_sequence.Then([this] { SlideIn(); });
}

void MissionCardData::SlideIn() {
	if (!next_) return;
	// next_ is emptied as it is read, so another call without a new task returns at once.
	Fill(*std::exchange(next_, {}));
	currentActiveTask->Appear();
	engine::PunchPosition(Owner(), {0, 14, 0}, 0.35f, 2);
	Shine();
}

void MissionCardData::Shine() {
	shineImage->Owner().SetActive(true);
	const float width = shineImage->Parent()->Size().x;
	// The bounds are shares of the parent's width: at 200 wide, x runs from -40 to 240 in 0.6
	// seconds.
	engine::Tween::Between(this, -0.2f, 1.2f, 0.6f, [this, width](float part) {
		shineImage->SetAnchoredPosition({part * width, 0});
	}).Then([this] { shineImage->Owner().SetActive(false); });
}

void MissionCardData::ClearTasks() {
	// This can cut the shine off midway, which is why its image is hidden by hand next.
	engine::Tween::KillAll(this);
	shineImage->Owner().SetActive(false);
	currentActiveTask->ResetCheckItem();
	PlayerOnScreenControls::tellsHowToHit = false;
	photographer_.Stop();
	photo_->Owner().SetActive(false);
	mission = nullptr;
	next_ = nullptr;
	if (MissionTimer* countdown = MissionTimer::OfTheCard()) countdown->ResetMissionTime();
	if (MissionScoreTimer* bar = MissionScoreTimer::OfTheCard()) bar->ResetMissionTime();
	Owner().SetActive(false);
}

}  // namespace game
