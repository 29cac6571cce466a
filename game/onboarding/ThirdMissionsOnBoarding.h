#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// Some missions of a few: whoever has done one is offered the next.
class ThirdMissionsOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	void OfferNext();
	void HandleMissionEnd(Mission* mission, float missionTime);
	void End();

	PhoneBuzzNotifcation phaseStartNotification;
	std::vector<int> availableMissionIDs;        // places among the missions of the first days
	std::vector<int> missionsAvailableFromPool;  // of these, not offered yet
	int _missionLimit = 2;                       // on offer at once
	int _missionsNeededToProgressPhase = 2;
	float checkForPhaseEndLevelupDelay = 0.5f;  // seconds

	BOOST_DESCRIBE_CLASS(ThirdMissionsOnBoarding, (MissionsOnBoarding), (), (),
						 (phaseStartNotification, availableMissionIDs, _missionLimit, _missionsNeededToProgressPhase,
						  checkForPhaseEndLevelupDelay))
};

}  // namespace game
