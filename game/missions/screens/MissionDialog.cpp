#include "game/missions/screens/MissionDialog.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/TaskText.h"
#include "game/missions/tasks/MissionTaskScore.h"
#include "game/ui/LocalizationKeys.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/CurrencyForumlas.h"

namespace game {

REGISTER_COMPONENT(MissionDialog);

void MissionDialog::Initialize(Mission& mission) {
	_mission = &mission;
}

void MissionDialog::ShowMissionDetails(const MissionData& missionData) {
	FirebaseAnalyticsClient::LogEvent(EventName::Viewed_Mission, {{"Mission_Name", missionData._missionId}}, true);
	SetMissionData(missionData);
	for (const MissionStage& stage : missionData.stages) {
		for (const auto& task : stage.tasks) AddTask(*task);
	}
	AbandonButton->SetActive(false);
	Owner().SetActive(true);
}

void MissionDialog::Open() {
	if (!_mission) return;
	SetMissionData(*_mission->missionData);
	for (const MissionStage& stage : _mission->stages) {
		for (const auto& task : stage.tasks) AddTask(*task);
	}
	AbandonButton->SetActive(!_mission->missionData->_missionId.starts_with("OB"));
	Owner().SetActive(true);
}

void MissionDialog::SetMissionData(const MissionData& missionData) {
	const std::string& table = LocalizationKeys::Instance().MissionsTable;
	_missionTitle->SetEntry(table, missionData.missionName);
	_missionDescription->SetEntry(table, missionData.description);
	_trendingPointsReward->SetText(
		std::to_string(rules::CurrencyForumlas::GetMissionXP(missionData.missionDifficulty)));
	for (const auto& item : taskCheckItemParent->Children()) item->Destroy();
}

void MissionDialog::AddTask(const MissionTask& task) {
	engine::Object& item = taskCheckItem->Spawn(taskCheckItemParent);
	SetTaskText(*item.FindDeep("text")->Get<engine::LocalizedText>(), task);
	item.FindDeep("done")->SetActive(task.IsFinished());
	const bool counts = !dynamic_cast<const MissionTaskScore*>(&task);
	auto* progress = item.FindDeep("progress")->Get<engine::Label>();
	progress->SetText(counts ? fmt::format("{}/{}", std::min(task.progress, task.threshold), task.threshold) : "");
}

void MissionDialog::Disable() {
	Owner().SetActive(false);
}

void MissionDialog::ResetDialog() {
	_mission = nullptr;
	Disable();
}

void MissionDialog::AbandonMission() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Abandon, keys.AbandonDescription, [mission = _mission] {
		if (mission) mission->Abandon();
	});
}

}  // namespace game
