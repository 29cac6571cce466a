/*
 * Keeps a small stock of missions on offer and ends the phase once enough of them are done. Init
 * fills the offers, and a mission that ends either draws the next one from the pool or leads to
 * End.
 */
#include "game/onboarding/ThirdMissionsOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"

namespace game {

REGISTER_COMPONENT(ThirdMissionsOnBoarding);

void ThirdMissionsOnBoarding::Init() {
	OpenMissionApp();
	missionsAvailableFromPool = availableMissionIDs;
	for (int i = 0; i < _missionLimit; ++i) OfferNext();
	if (MissionsFinished() >= _missionsNeededToProgressPhase) return End();
	Notify(phaseStartNotification);
	LeadToOffers();
	MissionsHandler::MissionEnded.Add(this, &ThirdMissionsOnBoarding::HandleMissionEnd);
}

void ThirdMissionsOnBoarding::OfferNext() {
	if (missionsAvailableFromPool.empty()) return;
	const int next = missionsAvailableFromPool.front();
	missionsAvailableFromPool.erase(missionsAvailableFromPool.begin());
	TryDrawMission(next);
}

void ThirdMissionsOnBoarding::HandleMissionEnd(Mission* mission, float) {
	CountMission(*mission);
	if (MissionsFinished() < _missionsNeededToProgressPhase) return OfferNext();
	// Other missions may still end during the delay, and would otherwise start End a second time.
	MissionsHandler::MissionEnded.RemoveAll(this);
	Later(checkForPhaseEndLevelupDelay, &ThirdMissionsOnBoarding::End);
}

void ThirdMissionsOnBoarding::End() {
	CloseMissionApp();
	EndPhase(OnBoardingPhase::ThirdMissions);
}

}  // namespace game
