#include "game/onboarding/LastMissionOnBoarding.h"

#include "engine/scene/ClassInfo.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionsHandler.h"

namespace game {

REGISTER_COMPONENT(LastMissionOnBoarding);

void LastMissionOnBoarding::Init() {
	OpenMissionApp();
	DrawMission(Last_Mission_Index);
	Notify(missionAddedNotification);
	LeadToOffers();
	MissionsHandler::MissionEnded.Add(this, &LastMissionOnBoarding::HandleMissionEnd);
}

void LastMissionOnBoarding::HandleMissionEnd() {
	MissionsHandler::MissionEnded.RemoveAll(this);
	CloseMissionApp();
	Notify(studioUpgrade);
	EndPhase(OnBoardingPhase::LastMission);
}

}  // namespace game
