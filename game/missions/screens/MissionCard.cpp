#include "game/missions/screens/MissionCard.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/text/Localization.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionUtilities.h"
#include "game/missions/TaskText.h"
#include "game/missions/screens/MissionScoreTimer.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/missions/tasks/MissionTaskScore.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/map/Pulsating.h"

namespace game {

REGISTER_COMPONENT(MissionCard);

// A place within the text is a text itself.
void MissionCard::Created() {
	engine::Localization::Get().OnChanged.Add(this, [this] {
		if (currentActiveTask) OnProgressChanged(nullptr, currentActiveTask.Get());
	});
}

void MissionCard::SetCardData(Mission& newMission) {
	mission = &newMission;
	Owner().SetActive(true);
	missionTitle->SetEntry(LocalizationKeys::Instance().MissionsTable, newMission.Name());
	missionInfo->SetActive(true);
	missionInfo->Get<Pulsating>()->SetEnabled(MissionUtilities::CheckIfRoleSpecificUsedInTask(*newMission.missionData));
	for (const MissionStage& stage : newMission.stages) {
		for (const auto& task : stage.tasks) {
			task->OnTaskProgressChanged.Add(this, &MissionCard::OnProgressChanged);
			task->OnTaskFinished.Add(this, &MissionCard::StartFinishingAnimation);
		}
	}
	if (newMission.missionData->FirstTask()) ShowTask(*newMission.stages.front().tasks.front());
}

void MissionCard::SetCustomCardData(const std::string& title, const std::string& task) {
	const std::string& table = LocalizationKeys::Instance().MissionsTable;
	missionTitle->SetEntry(table, title);
	taskDescription->SetEntry(table, task);
	taskProgressText->SetText("");
	checkMark->SetActive(false);
	scoreBar->SetActive(false);
	missionInfo->SetActive(false);
	Owner().SetActive(true);
}

void MissionCard::StopMissionInfoAnimation() {
	missionInfo->Get<Pulsating>()->SetEnabled(false);
	missionInfo->SetLocalScale(glm::vec3(1));
}

void MissionCard::ShowTask(MissionTask& task) {
	ShowTime(task);
	if (_sequence.IsRunning())
		next_ = &task;
	else
		Fill(task);
}

void MissionCard::ShowTime(const MissionTask& task) {
	MissionTimer* countdown = MissionTimer::OfTheCard();
	if (!countdown) return;
	if (mission->missionData->missionTimer > 0)
		countdown->PauseTimer(!task.isTaskInMissionTimer);
	else if (!task.requiresTimer)
		countdown->ResetMissionTime();
}

void MissionCard::Fill(MissionTask& task) {
	currentActiveTask = &task;
	checkMark->SetActive(false);
	taskDescription->Get<engine::Label>()->SetStruck(false);
	taskItem->SetAlpha(1);
	scoreBar->SetActive(dynamic_cast<const MissionTaskScore*>(&task));
	OnProgressChanged(nullptr, &task);
	PlayerOnScreenControls::tellsHowToHit = task.IsDoneByHitting();
}

void MissionCard::OnProgressChanged(Mission*, MissionTask* task) {
	if (currentActiveTask.Get() != task) return;
	SetTaskText(*taskDescription, task->GetTaskDescription());
	taskProgressText->SetText(ProgressText(*task));
}

// --- from one task to the next

void MissionCard::StartFinishingAnimation() {
	checkMark->SetActive(true);
	checkMark->SetLocalScale(glm::vec3(0));
	checkMark->SetLocalRotation(engine::FromEuler({0, 0, 120}));
	engine::Sequence ticked(this);
	ticked.Append(engine::PunchScale(taskProgressText->Owner(), glm::vec3(0.3f), 0.25f));
	ticked.Append(engine::ScaleTo(*checkMark, 1, 0.3f).With(engine::Ease::OutBack));
	ticked.Join(engine::RotateLocalTo(*checkMark, {1, 0, 0, 0}, 0.3f));
	ticked.Call([this] { taskDescription->Get<engine::Label>()->SetStruck(true); });
	ticked.Wait(0.6f);
	ticked.Append(engine::Tween::Between(this, 1.f, 0.f, 0.25f, [this](float alpha) { taskItem->SetAlpha(alpha); }));
	_sequence = ticked;
	_sequence.Then([this] { SlideIn(); });
}

void MissionCard::SlideIn() {
	if (!next_) return;
	Fill(*std::exchange(next_, {}));
	engine::Tween::Between(this, 0.f, 1.f, 0.35f, [this](float part) {
		taskItem->SetAlpha(part);
		taskItem->Owner().SetLocalScale({1, part, 1});
	}).With(engine::Ease::OutBack);
	engine::PunchPosition(Owner(), {0, 14, 0}, 0.35f, 2);
	Shine();
}

void MissionCard::Shine() {
	shineImage->Owner().SetActive(true);
	const float width = shineImage->Parent()->Size().x;
	engine::Tween::Between(this, -0.2f, 1.2f, 0.6f, [this, width](float part) {
		shineImage->SetAnchoredPosition({part * width, 0});
	}).Then([this] { shineImage->Owner().SetActive(false); });
}

void MissionCard::Frame() {
	const MissionScoreTimer* bar = scoreBar->IsActive() ? MissionScoreTimer::OfTheCard() : nullptr;
	if (!bar || bar->FullTime() <= 0) return;
	const float part = std::min(1.f, engine::Clock::Delta() * 5);
	scoreSlider->SetValue(glm::mix(scoreSlider->Value(), bar->GetTime() / bar->FullTime(), part));
}

void MissionCard::ClearTasks() {
	engine::Tween::KillAll(this);
	shineImage->Owner().SetActive(false);
	taskItem->Owner().SetLocalScale(glm::vec3(1));
	taskDescription->Get<engine::Label>()->SetStruck(false);
	PlayerOnScreenControls::tellsHowToHit = false;
	mission = nullptr;
	currentActiveTask = next_ = nullptr;
	if (MissionTimer* countdown = MissionTimer::OfTheCard()) countdown->ResetMissionTime();
	if (MissionScoreTimer* bar = MissionScoreTimer::OfTheCard()) bar->ResetMissionTime();
	Owner().SetActive(false);
}

}  // namespace game
