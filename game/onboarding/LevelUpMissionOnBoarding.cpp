/*
 * Leads through one mission, then a video, then out of the editor. Each stage subscribes to the
 * event that starts the next and drops its own subscription when it fires. While the video is
 * pending, new missions are held back and a card describes the task; HandleRelease undoes both.
 */
#include "game/onboarding/LevelUpMissionOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "game/career/video/VideoEditor.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/career/video/VideoEvents.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/screens/MissionTrackingUI.h"
#include "game/onboarding/guide/InteractablePointer.h"
#include "game/ui/PlayerHUD.h"
#include "game/ui/PlayerHudButton.h"

namespace game {

REGISTER_COMPONENT(LevelUpMissionOnBoarding);

void LevelUpMissionOnBoarding::Init() {
	OpenMissionApp();
	const bool isOffered = TryDrawMission(missionIndex);
	// A mission counted in an earlier session goes straight on to the video, with no new offer and
	// no second subscription.
	if (MissionsFinished() > 0) return BeginVideo();
	if (isOffered) Notify(phaseStartNotification);
	LeadToOffers();
	MissionsHandler::MissionEnded.Add(this, &LevelUpMissionOnBoarding::HandleMissionEnd);
}

void LevelUpMissionOnBoarding::HandleMissionEnd(Mission* mission, float) {
	MissionsHandler::MissionEnded.RemoveAll(this);
	CountMission(*mission);
	// Its clip is still on its way.
	Later(1, &LevelUpMissionOnBoarding::BeginVideo);
}

void LevelUpMissionOnBoarding::BeginVideo() {
	CloseMissionApp();
	// Comes before the early return below, so boosters are unlocked even when no clip is left to
	// edit.
	if (auto* boosters = PlayerHUD::Current()->boostersObject->Get<PlayerHudButton>()) boosters->SetUnlocked();
	// It went out, and the game was closed before anybody could say so.
	if (VideoEditor::Instance->Storage().Clips().empty()) return EndPhase(OnBoardingPhase::LevelupMissionPhase);

	const LocalizationKeys& keys = LocalizationKeys::Instance();
	MissionTrackingUI::Instance->SetMissionCardData(keys.Custom_Mission2_Name, keys.Custom_Mission2_Desc);
	// Must be matched by Hold(false), which HandleRelease calls; leaving this stage by another
	// route would keep missions held.
	MissionsInitializer::Instance->Hold(true);
	LeadToVideo();
	VideoEvents::OnVideoReleased.Add(this, &LevelUpMissionOnBoarding::HandleRelease);
}

void LevelUpMissionOnBoarding::HandleRelease() {
	VideoEvents::OnVideoReleased.RemoveAll(this);
	MissionTrackingUI::Instance->RemoveMissionCardData();
	MissionsInitializer::Instance->Hold(false);
	Pointer().End();
	// The release happens inside the editor, so the hand moves to its back button, and the phase
	// ends only when the editor closes.
	Way().Lead({GuidedWay::To(&VideoEditorUI::Instance->BackButton())});
	GlobalEventSystem::Instance->Listen(GEvent::VideoEditorClosed, this, &LevelUpMissionOnBoarding::End);
}

void LevelUpMissionOnBoarding::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::VideoEditorClosed, this, &LevelUpMissionOnBoarding::End);
	Way().End();
	EndPhase(OnBoardingPhase::LevelupMissionPhase);
}

}  // namespace game
