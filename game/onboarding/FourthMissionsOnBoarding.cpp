/*
 * Offers all the listed missions at once and ends the phase as soon as the count of finished ones
 * reaches Needed.
 */
#include "game/onboarding/FourthMissionsOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"

namespace game {

REGISTER_COMPONENT(FourthMissionsOnBoarding);

namespace {
constexpr int Needed = 2;
}

void FourthMissionsOnBoarding::Init() {
	UnlockApp(AppType::Mission);
	for (const int mission : availableMissionIDs) TryDrawMission(mission);
	// Checked before anything is shown or subscribed, so a phase resumed with two already counted
	// ends at once, without notification or hand.
	if (MissionsFinished() >= Needed) return End();
	Notify(phaseStartNotification);
	LeadToOffers();
	MissionsHandler::MissionEnded.Add(this, &FourthMissionsOnBoarding::HandleMissionEnd);
}

void FourthMissionsOnBoarding::HandleMissionEnd(Mission* mission, float) {
	CountMission(*mission);
	if (MissionsFinished() >= Needed) End();
}

void FourthMissionsOnBoarding::End() {
	MissionsHandler::MissionEnded.RemoveAll(this);
	CloseMissionApp();
	EndPhase(OnBoardingPhase::FourthMissionsPhase);
}

}  // namespace game
