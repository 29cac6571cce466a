#include "game/missions/screens/MissionTrackingUI.h"

#include "engine/base/Reflect.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/core/LocalizationKeys.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionCard.h"
#include "game/missions/screens/MissionDialog.h"
#include "game/missions/screens/MissionHUD.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/player/CameraManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(MissionTrackingUI);

void MissionTrackingUI::Created() {
	Instance = this;
	MissionsHandler::MissionEnded.Add(this, &MissionTrackingUI::RemoveSelectedMission);
	MissionsHandler::OnMissionFailed.Add(this, &MissionTrackingUI::HandleFailedMission);
	MissionsHandler::MissionAbandoned.Add(this, &MissionTrackingUI::RemoveAbandonedMission);
}

// --- the card

void MissionTrackingUI::MissionSelected(Mission& mission) {
	auto* card = Owner().GetInChildren<MissionCard>(true);
	card->SetCardData(mission);
	missionDialog->Initialize(mission);
	Select(card);
}

void MissionTrackingUI::SetMissionCardData(const std::string& missionTitle, const std::string& taskTitle) {
	Owner().GetInChildren<MissionCard>(true)->SetCustomCardData(missionTitle, taskTitle);
}

void MissionTrackingUI::RemoveMissionCardData() {
	auto* card = Owner().GetInChildren<MissionCard>(true);
	if (!card->mission) card->ClearTasks();
}

void MissionTrackingUI::UpdateTaskProgress(MissionTask& task) {
	for (MissionCard* card : Owner().GetAllInChildren<MissionCard>(true)) {
		if (card->mission && card->mission.Get() == task.mission.Get()) card->ShowTask(task);
	}
}

void MissionTrackingUI::OnMissionClickedFromMap(Mission* mission) {
	for (MissionCard* card : Owner().GetAllInChildren<MissionCard>(true)) {
		if (card->mission.Get() == mission) return Select(card);
	}
}

void MissionTrackingUI::Select(MissionCard* card) {
	const auto light = [](MissionCard* which, bool on) {
		if (which && which->ButtonImage) which->ButtonImage->SetEnabled(on);
	};
	light(selected_, false);
	selected_ = card;
	light(selected_, true);
}

MissionDialog& MissionTrackingUI::GetMissionDialog() {
	return *missionDialog;
}

float MissionTrackingUI::ShowTargetFound(const engine::Object& target) {
	constexpr float Rise = 0.5f, Stay = 0.7f, Fly = 0.5f;  // seconds
	constexpr float Height = 90;                           // pixels
	const CameraManager* cameras = CameraManager::Instance();
	if (!cameras || !cameras->Eye()) return Rise + Stay + Fly;
	auto* text = engine::RectTransform::Of(targetFoundText->Owner());
	const glm::vec2 from = cameras->Eye()->WorldToScreen(target.Position());
	const glm::vec2 up = from + glm::vec2(0, Height);
	const auto* card = engine::RectTransform::Of(Owner().GetInChildren<MissionCard>(true)->Owner());
	const glm::vec2 to = card->ToScreen(card->Size() / 2.f);
	engine::Tween::KillAll(targetFoundText);
	targetFoundText->Owner().SetActive(true);
	targetFoundText->SetAlpha(1);
	const auto move = [&](const glm::vec2& start, const glm::vec2& end, float seconds) {
		return engine::Tween::Between(targetFoundText, start, end, seconds,
									  [text](const glm::vec2& place) { text->SetScreenPosition(place); });
	};
	engine::Sequence(targetFoundText)
		.Append(move(from, up, Rise).With(engine::Ease::OutBack))
		.Wait(Stay)
		.Append(move(up, to, Fly).With(engine::Ease::InQuad))
		.Join(engine::Tween::Between(targetFoundText, 1.f, 0.f, Fly,
									 [this](float alpha) { targetFoundText->SetAlpha(alpha); }))
		.Call([this] { targetFoundText->Owner().SetActive(false); });
	return Rise + Stay + Fly;
}

void MissionTrackingUI::ResetMissionUI(Mission& mission) {
	for (MissionCard* card : Owner().GetAllInChildren<MissionCard>(true)) {
		if (card->mission.Get() == &mission) card->ClearTasks();
	}
	missionDialog->ResetDialog();
}

// --- when it is over

void MissionTrackingUI::RemoveSelectedMission(Mission* mission, float) {
	retryCondition.erase(mission->missionData);
	ResetMissionUI(*mission);
	if (MissionSelectionUI::Instance) MissionSelectionUI::Instance->UpdateMission(*mission->missionData, false);
}

void MissionTrackingUI::RemoveAbandonedMission(Mission* mission) {
	ResetMissionUI(*mission);
	if (MissionSelectionUI::Instance) MissionSelectionUI::Instance->UpdateMission(*mission->missionData, true);
}

void MissionTrackingUI::HandleFailedMission(Mission* mission, MissionFailReason reason) {
	ResetMissionUI(*mission);
	OfferRetry(mission->missionData, reason);
}

// The first time costs nothing, nor do the missions of the first days; later it takes an advertisement or a skip-it.
void MissionTrackingUI::OfferRetry(std::shared_ptr<const MissionData> mission, MissionFailReason reason) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const bool tutorial = mission->IsTutorial();
	const bool free = tutorial || ++retryCondition[mission] == 1;
	const auto again = [mission] { MissionsInitializer::Instance->LoadFailedMission(mission); };
	if (free && !tutorial) MissionsInitializer::Instance->OfferOnceMore(mission->missionName);
	const auto another = [this, mission, tutorial] {
		MissionsInitializer::Instance->OfferOnceMore({});
		if (mission->isRandomMission) retryCondition.erase(mission);
		MissionsHandler::Instance->MarkAsDoubleReward(false);
		if (!MissionSelectionUI::Instance) return;
		if (tutorial)
			MissionSelectionUI::Instance->ReEnableTutorialMission(mission);
		else
			MissionSelectionUI::Instance->UpdateMission(*mission, false);
	};
	DialogMenuMaster& dialogs = *DialogMenuMaster::Instance;
	const std::string why = "Lost_" + std::string(engine::EnumName(reason));
	if (free) {
		dialogs.OpenDialRetry(why, keys.FreeRetryMissionDesciption, 100, 0, again, another, keys.RetryMission, false);
	} else {
		dialogs.OpenDialRetry(
			why, keys.RetryMissionDesciption, 100, 0,
			[again] {
				// Nobody pays for what can't begin.
				if (MissionsInitializer::Instance->CanLoadMission())
					SkipItOrAd::HandleWatchAdClick(again, "RetryMission");
			},
			another, keys.Retry, true);
	}
}

}  // namespace game
