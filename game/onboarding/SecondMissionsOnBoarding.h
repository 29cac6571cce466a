#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// Two missions. The first teaches to throw, and that the car comes when it is called.
class SecondMissionsOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	static constexpr int First_Mission = 1;
	static constexpr int Second_Mission = 2;

	void OnMissionStarted(Mission* mission);
	void ShowCarRecall();
	void ShowIndicatorOnThrowButton();
	void HideIndicatorOnThrowButton();
	void HandleMissionEnd(Mission* mission, float missionTime);
	void ShowVideoClipAdded();
	void End();

	PhoneBuzzNotifcation twoMissionAddedNotification;
	PhoneBuzzNotifcation carRecallNotifcation;
	float carRecallNotificationDelay = 2;  // seconds
	float timeToCheer = 3;                 // seconds from the last mission to what comes next
	engine::Asset<Conversation> videoClipAddedConversation;

	BOOST_DESCRIBE_CLASS(SecondMissionsOnBoarding, (MissionsOnBoarding), (), (),
						 (twoMissionAddedNotification, carRecallNotifcation, carRecallNotificationDelay, timeToCheer,
						  videoClipAddedConversation))
};

}  // namespace game
