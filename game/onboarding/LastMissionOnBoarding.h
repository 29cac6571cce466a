#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// One more mission, and the city is the player's. Everybody says goodbye, and what comes next.
class LastMissionOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	static constexpr int Last_Mission_Index = 8;

	void HandleMissionEnd(Mission* mission, float missionTime);
	void SayGoodbye();
	engine::Routine LookBack();
	void LeadOn();

	PhoneBuzzNotifcation missionAddedNotification;
	PhoneBuzzNotifcation studioUpgrade;
	engine::Asset<Conversation> farewell;
	float timeToCheer = 4;  // seconds

	BOOST_DESCRIBE_CLASS(LastMissionOnBoarding, (MissionsOnBoarding), (), (),
						 (missionAddedNotification, studioUpgrade, farewell, timeToCheer))
};

}  // namespace game
