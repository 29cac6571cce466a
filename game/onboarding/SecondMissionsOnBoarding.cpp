/*
 * Runs a phase of two missions, with hints for throwing and for calling the car during the first.
 * Init offers what is still open, and from then on the mission events drive it: a start sets up
 * the hints, an end raises the count. The count of finished missions decides what follows: at two
 * the phase ends, before that a dialog leads back to the offers.
 */
#include "game/onboarding/SecondMissionsOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "engine/vehicle/Car.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Pick.h"
#include "game/player/controls/PlayerOnScreenControls.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"

namespace game {

REGISTER_COMPONENT(SecondMissionsOnBoarding);

void SecondMissionsOnBoarding::Init() {
	OpenMissionApp();
	TryDrawMission(First_Mission);
	TryDrawMission(Second_Mission);
	// The draws return false for a finished mission and for a resumed one, so only the count tells
	// them apart. It is 2 here only when both were finished earlier.
	if (MissionsFinished() == 2) return End();
	Notify(twoMissionAddedNotification);
	LeadToOffers();
	MissionsHandler::MissionEnded.Add(this, &SecondMissionsOnBoarding::HandleMissionEnd);
	MissionsHandler::MissionStarted.Add(this, &SecondMissionsOnBoarding::OnMissionStarted);
}

void SecondMissionsOnBoarding::OnMissionStarted(Mission* mission) {
	if (mission->missionData->missionName != TutorialMission(First_Mission).missionName) return;
	CityPlayer::Character()->Get<Player_Pick>()->PickedItem.Add(this,
																&SecondMissionsOnBoarding::ShowIndicatorOnThrowButton);
	// Skipped if the second mission was done first, as the count is then 1.
	if (MissionsFinished() == 0) Later(carRecallNotificationDelay, &SecondMissionsOnBoarding::ShowCarRecall);
}

// Nobody needs to call what stands beside them.
void SecondMissionsOnBoarding::ShowCarRecall() {
	constexpr float aWalk = 40;  // metres
	const engine::Car* car = CityPlayer::Car();
	if (!car || MissionsFinished() == 2) return;
	// Notifies once and stops, or looks again after the delay. At 25 metres it waits another 2
	// seconds by default; at 41 it notifies. Having no car also ends the checks.
	if (glm::distance(car->Owner().Position(), CityPlayer::Place()->Position()) > aWalk)
		return Notify(carRecallNotifcation);
	Later(carRecallNotificationDelay, &SecondMissionsOnBoarding::ShowCarRecall);
}

// Only fingers have such a stick; the keys say by themselves what they do.
void SecondMissionsOnBoarding::ShowIndicatorOnThrowButton() {
	auto& hands = *CityPlayer::Character()->Get<Player_Pick>();
	// Once is enough: later pickups no longer show the pointer.
	hands.PickedItem.Remove(this, &SecondMissionsOnBoarding::ShowIndicatorOnThrowButton);
	const auto* controls = PlayerOnScreenControls::Instance.Get();
	engine::Object* stick = controls ? controls->AimJoyStick() : nullptr;
	if (!stick) return;
	IndicatorSystem::Instance().SetIndicatorParent(*stick).AnimateIndicatorThrow();
	hands.ItemThrown.Add(this, &SecondMissionsOnBoarding::HideIndicatorOnThrowButton);
}

void SecondMissionsOnBoarding::HideIndicatorOnThrowButton() {
	CityPlayer::Character()->Get<Player_Pick>()->ItemThrown.RemoveAll(this);
	IndicatorSystem::Instance().End();
}

void SecondMissionsOnBoarding::HandleMissionEnd(Mission* mission, float) {
	CountMission(*mission);
	// Counted just above, so the last mission already gives 2 here.
	if (MissionsFinished() == 2) return Later(timeToCheer, &SecondMissionsOnBoarding::End);
	FirebaseAnalyticsClient::LogUserEvent("Completed_Five_missions", true);
	Later(2, &SecondMissionsOnBoarding::ShowVideoClipAdded);
}

void SecondMissionsOnBoarding::ShowVideoClipAdded() {
	// lead_ isn't Nowhere by then, so LeadToOffers renews the way without a second storage watch.
	CreateDialog(&SecondMissionsOnBoarding::LeadToOffers, videoClipAddedConversation);
}

void SecondMissionsOnBoarding::End() {
	CloseMissionApp();
	// Init may come here before adding these listeners; then there is nothing to remove.
	MissionsHandler::MissionEnded.RemoveAll(this);
	MissionsHandler::MissionStarted.RemoveAll(this);
	EndPhase(OnBoardingPhase::SecondMissions);
}

}  // namespace game
