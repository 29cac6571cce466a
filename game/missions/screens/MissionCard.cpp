#include "game/missions/screens/MissionCard.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "game/missions/Mission.h"
#include "game/missions/TaskText.h"
#include "game/missions/screens/MissionTimer.h"
#include "game/missions/tasks/MissionTaskScore.h"
#include "game/ui/LocalizationKeys.h"

namespace game {

REGISTER_COMPONENT(MissionCard);

void MissionCard::SetCardData(Mission& newMission) {
	mission = &newMission;
	Owner().SetActive(true);
	missionTitle->SetEntry(LocalizationKeys::Instance().MissionsTable, newMission.Name());
	for (const MissionStage& stage : newMission.stages) {
		for (const auto& task : stage.tasks) {
			task->OnTaskProgressChanged.Add(this, &MissionCard::OnProgressChanged);
			task->OnTaskFinished.Add(this, &MissionCard::ShowNextTask);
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
	Owner().SetActive(true);
}

void MissionCard::ShowTask(MissionTask& task) {
	currentActiveTask = &task;
	SetTaskText(*taskDescription, task);
	checkMark->SetActive(false);
	ShowProgress(task);
	const bool forPoints = dynamic_cast<const MissionTaskScore*>(&task);
	scoreBar->SetActive(forPoints);
	MissionTimer* countdown = MissionTimer::OfTheCard();
	if (!countdown) return;
	if (mission->missionData->missionTimer > 0)
		countdown->PauseTimer(!task.isTaskInMissionTimer);
	else if (!task.requiresTimer)
		countdown->ResetMissionTime();
}

void MissionCard::OnProgressChanged(Mission*, MissionTask* task) {
	if (currentActiveTask.Get() == task) ShowProgress(*task);
}

void MissionCard::ShowProgress(const MissionTask& task) {
	if (const auto* points = dynamic_cast<const MissionTaskScore*>(&task))
		taskProgressText->SetText(std::to_string(points->score));
	else
		taskProgressText->SetText(fmt::format("{}/{}", std::min(task.progress, task.threshold), task.threshold));
}

void MissionCard::ShowNextTask() {
	checkMark->SetActive(true);
	checkMark->SetLocalScale(glm::vec3(0));
	engine::ScaleTo(*checkMark, 1, 0.3f).With(engine::Ease::OutBack);
}

void MissionCard::Frame() {
	const MissionScoreTimer* bar = scoreBar->IsActive() ? MissionScoreTimer::OfTheCard() : nullptr;
	if (bar && bar->FullTime() > 0) scoreSlider->SetValue(bar->GetTime() / bar->FullTime());
}

void MissionCard::ClearTasks() {
	mission = nullptr;
	currentActiveTask = nullptr;
	if (MissionTimer* countdown = MissionTimer::OfTheCard()) countdown->ResetMissionTime();
	if (MissionScoreTimer* bar = MissionScoreTimer::OfTheCard()) bar->ResetMissionTime();
	Owner().SetActive(false);
}

}  // namespace game
