#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// The map, the phone's missions, and with the first of them the player's first car.
class CarDealershipOnBoarding : public MissionsOnBoarding {
public:
	void Init() override;

private:
	static constexpr int missionIndex = 0;

	void OfferMission();
	void ShowMissionDialog();
	void OnMissionStarted();
	void LeadToDealer();
	void ShowCarRecallPhoneBuzz();

	engine::Asset<Conversation> onMissionListShown;
	engine::Asset<Conversation> buyCarMissionAccepted;
	PhoneBuzzNotifcation missionNotification;
	PhoneBuzzNotifcation missionCarEndNotification;
	glm::vec3 arrowOffset{0, 2, 0};  // above the dealership

	BOOST_DESCRIBE_CLASS(CarDealershipOnBoarding, (MissionsOnBoarding), (), (),
						 (onMissionListShown, buyCarMissionAccepted, missionNotification, missionCarEndNotification,
						  arrowOffset))
};

}  // namespace game
