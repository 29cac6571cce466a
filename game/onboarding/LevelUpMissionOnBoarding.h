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
	int missionIndex = 0;               // among the missions of the first days
	glm::vec3 arrowOffset{0.4f, 1, 0};  // above the editing computer

	BOOST_DESCRIBE_CLASS(LevelUpMissionOnBoarding, (MissionsOnBoarding), (), (),
						 (phaseStartNotification, missionIndex, arrowOffset))
};

}  // namespace game
