#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// A mission and a video bring the player's next level. No other mission can be taken until the video is out.
class LevelUpMissionOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	void HandleMissionEnd(Mission* mission, float missionTime);
	void BeginVideo();
	void HandleRelease();
	void End();

	PhoneBuzzNotifcation phaseStartNotification;
	int missionIndex = 0;  // among the missions of the first days

	BOOST_DESCRIBE_CLASS(LevelUpMissionOnBoarding, (MissionsOnBoarding), (), (), (phaseStartNotification, missionIndex))
};

}  // namespace game
