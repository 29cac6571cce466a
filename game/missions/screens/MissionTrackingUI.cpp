/*
 * Follows a mission through the events of MissionsHandler and MissionsInitializer and shows it on
 * the card and in the dialog. When it ends or is abandoned, the display is cleared and
 * MissionSelectionUI is told to replace the offer. When it is lost, HandleMissionTimerExpired
 * chooses between a free retry and one that must be paid for, and the player's answer comes back
 * through RetryFree, RetryAd or FetchNewMission. The number of losses is kept in retryCondition,
 * which outlasts the single Mission because its key is the mission's data.
 */
#include "game/missions/screens/MissionTrackingUI.h"

#include "engine/base/Reflect.h"
#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/Statics.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionCardData.h"
#include "game/missions/screens/MissionDialog.h"
#include "game/missions/screens/MissionSelectionUI.h"
#include "game/npc/NpcController.h"
#include "game/player/CameraManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(MissionTrackingUI);

namespace {

// The event is static, so its listeners aren't bound to the life of one component; they have to be
// cleared separately.
const Statics::Cleaner missionTrackingUICleaner([] { MissionTrackingUI::OnDialogClosed.Clear(); });

}  // namespace

void MissionTrackingUI::Created() {
	Instance = this;
	MissionsHandler::MissionStarted.Add(this, &MissionTrackingUI::MissionSelected);
	MissionsInitializer::OnMissionInitialized.Add(this, &MissionTrackingUI::UpdateTaskProgress);
	MissionsHandler::MissionEnded.Add(this, &MissionTrackingUI::RemoveSelectedMission);
	MissionsHandler::OnMissionFailed.Add(this, &MissionTrackingUI::HandleMissionTimerExpired);
	MissionsHandler::MissionAbandoned.Add(this, &MissionTrackingUI::RemoveAbandonedMission);
}

// --- the card

void MissionTrackingUI::MissionSelected(Mission* mission) {
	auto* card = Owner().GetInChildren<MissionCardData>(true);
	card->SetCardData(*mission);
	missionDialog->Initialize(*mission);
	selected_ = card;
}

void MissionTrackingUI::SetMissionCardData(const std::string& missionTitle, const std::string& taskTitle) {
	Owner().GetInChildren<MissionCardData>(true)->SetCustomCardData(missionTitle, taskTitle);
}

void MissionTrackingUI::RemoveMissionCardData() {
	auto* card = Owner().GetInChildren<MissionCardData>(true);
	// A card that already has a mission is left alone, or removing the words shown between
	// missions would wipe the tasks of a running one.
	if (!card->mission) card->ClearTasks();
}

void MissionTrackingUI::UpdateTaskProgress(Mission* mission, MissionTask* task) {
	for (MissionCardData* card : Owner().GetAllInChildren<MissionCardData>(true)) {
		if (card->mission && card->mission.Get() == mission) card->ShowTask(*task);
	}
}

void MissionTrackingUI::OnMissionClickedFromMap(Mission* mission) {
	for (MissionCardData* card : Owner().GetAllInChildren<MissionCardData>(true)) {
		// If no card shows this mission, the earlier selection stays.
		if (card->mission.Get() == mission) selected_ = card;
	}
}

MissionDialog& MissionTrackingUI::GetMissionDialog() {
	return *missionDialog;
}

float MissionTrackingUI::ShowTargetFound(const engine::Object& target) {
	constexpr float Rise = 0.5f, Stay = 0.7f, Fly = 0.5f;  // seconds
	constexpr float Height = 90;                           // pixels
	const CameraManager* cameras = CameraManager::Instance();
	// Without a camera there is no place on the screen to start from. The full 1.7 seconds are
	// returned all the same, so the caller's timing doesn't change.
	if (!cameras || !cameras->Eye()) return Rise + Stay + Fly;
	auto* text = engine::RectTransform::Of(targetFoundText->Owner());
	const glm::vec2 from = cameras->Eye()->WorldToScreen(target.Position());
	const glm::vec2 up = from + glm::vec2(0, Height);
	const auto* card = engine::RectTransform::Of(Owner().GetInChildren<MissionCardData>(true)->Owner());
	const glm::vec2 to = card->ToScreen(card->Size() / 2.f);
	// An earlier flight may still be running. It would pull the same text elsewhere, and its last
	// step would hide the new words too soon.
	engine::Tween::KillAll(targetFoundText);
	targetFoundText->Get<engine::LocalizedText>()->SetKey(target.Get<NpcController>() ? "FoundSomebody" : "FoundIt");
	targetFoundText->Owner().SetActive(true);
	// The flight before this one ended with the text faded out.
	targetFoundText->SetAlpha(1);
	const auto move = [&](const glm::vec2& start, const glm::vec2& end, float seconds) {
		return engine::Tween::Between(targetFoundText, start, end, seconds,
									  [text](const glm::vec2& place) { text->SetScreenPosition(place); });
	};
	// The text rises 90 pixels until 0.5 seconds, stands until 1.2, then flies to the card and
	// fades at the same time until 1.7. Only then is it switched off.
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
	for (MissionCardData* card : Owner().GetAllInChildren<MissionCardData>(true)) {
		if (card->mission.Get() == &mission) card->ClearTasks();
	}
	missionDialog->ResetDialog();
}

// --- when it is over

void MissionTrackingUI::RemoveSelectedMission(Mission* mission, float) {
	// A mission that has ended this way forgets its losses, so its next loss is free again.
	retryCondition.erase(mission->missionData);
	ResetMissionUI(*mission);
	if (MissionSelectionUI::Instance) MissionSelectionUI::Instance->UpdateMission(*mission->missionData, false);
}

void MissionTrackingUI::RemoveAbandonedMission(Mission* mission) {
	ResetMissionUI(*mission);
	// Unlike after an ending, the losses stay counted, and the player is quickly shown another
	// mission to take.
	if (MissionSelectionUI::Instance) MissionSelectionUI::Instance->UpdateMission(*mission->missionData, true);
}

// --- another try

// The first time costs nothing, nor do the missions of the first days; later it takes an advertisement or a skip-it.
void MissionTrackingUI::HandleMissionTimerExpired(Mission* mission, MissionFailReason reason) {
	ResetMissionUI(*mission);
	// A shared pointer of its own, as the dialog's answers need the data later, when the Mission
	// itself may be gone.
	const Lost lost = mission->missionData;
	const std::string why = "Lost_" + std::string(engine::EnumName(reason));
	// A tutorial mission stops at the first test and is never counted. For the others the count
	// starts at 0, so the first loss makes it 1 and is free, while the second makes it 2 and
	// isn't.
	const bool free = lost->IsTutorial() || ++retryCondition[lost] == 1;
	free ? ShowRetryFree(lost, why) : ShowRetryWithWatchAd(lost, why);
}

void MissionTrackingUI::ShowRetryFree(const Lost& mission, const std::string& why) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// FetchNewMission passes nullptr to the same call when the player declines.
	if (!mission->IsTutorial()) MissionsInitializer::Instance->OfferOnceMore(mission);
	DialogMenuMaster::Instance->OpenDialRetry(
		why, keys.FreeRetryMissionDesciption, 100, 0, {this, &MissionTrackingUI::RetryFree, mission},
		{this, &MissionTrackingUI::FetchNewMission, mission}, keys.RetryMission, false);
}

void MissionTrackingUI::ShowRetryWithWatchAd(const Lost& mission, const std::string& why) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialRetry(why, keys.RetryMissionDesciption, 100, 0,
											  {this, &MissionTrackingUI::RetryAd, mission},
											  {this, &MissionTrackingUI::FetchNewMission, mission}, keys.Retry, true);
}

void MissionTrackingUI::RetryFree(const Lost& mission) {
	OnDialogClosed();
	MissionsInitializer::Instance->LoadFailedMission(mission);
}

// Nobody pays for what can't begin, nor sees an advertisement right after they have paid.
void MissionTrackingUI::RetryAd(const Lost& mission) {
	// Raised before the check below, so listeners learn that the dialog is closed even when no
	// retry can begin.
	OnDialogClosed();
	if (!MissionsInitializer::Instance->CanLoadMission()) return;
	// The mission isn't loaded here; that is left to RetryPaid, which is handed over as the
	// callback.
	SkipItOrAd::HandleWatchAdClick({this, &MissionTrackingUI::RetryPaid, mission}, "RetryMission");
}

void MissionTrackingUI::RetryPaid(const Lost& mission) {
	// Reported only on this paid way; RetryFree loads the mission without it.
	MissionsHandler::Instance->PlayerHasSeenAdvertisement();
	MissionsInitializer::Instance->LoadFailedMission(mission);
}

// Whoever has had enough gets another one; those of the first days come again.
void MissionTrackingUI::FetchNewMission(const Lost& mission) {
	OnDialogClosed();
	MissionsInitializer::Instance->OfferOnceMore(nullptr);
	// A written mission keeps its count: given up after its free retry was offered, it asks for
	// payment at the next loss.
	if (mission->isRandomMission) retryCondition.erase(mission);
	MissionsHandler::Instance->MarkAsDoubleReward(false);
	if (!MissionSelectionUI::Instance) return;
	// A tutorial mission gets its energy back and its own button again. Any other is reported as
	// over, without the quick popup.
	if (mission->IsTutorial())
		MissionSelectionUI::Instance->ReEnableTutorialMission(mission);
	else
		MissionSelectionUI::Instance->UpdateMission(*mission, false);
}

}  // namespace game
