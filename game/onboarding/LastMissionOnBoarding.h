#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// One more mission, and the city is the player's.
class LastMissionOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	static constexpr int Last_Mission_Index = 8;

	void HandleMissionEnd();

	PhoneBuzzNotifcation missionAddedNotification;
	PhoneBuzzNotifcation studioUpgrade;

	BOOST_DESCRIBE_CLASS(LastMissionOnBoarding, (MissionsOnBoarding), (), (), (missionAddedNotification, studioUpgrade))
};

}  // namespace game
