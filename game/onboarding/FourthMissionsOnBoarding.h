#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// All of its missions at once, in any order.
class FourthMissionsOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	void HandleMissionEnd(Mission* mission, float missionTime);
	void End();

	PhoneBuzzNotifcation phaseStartNotification;
	std::vector<int> availableMissionIDs;  // places among the missions of the first days

	BOOST_DESCRIBE_CLASS(FourthMissionsOnBoarding, (MissionsOnBoarding), (), (),
						 (phaseStartNotification, availableMissionIDs))
};

}  // namespace game
