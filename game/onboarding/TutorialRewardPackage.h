#pragma once

#include <glm/glm.hpp>

#include "game/onboarding/GuidedPhase.h"

namespace game {

// The player picks a first package of clothes, and tries it on at home.
class TutorialRewardPackage : public GuidedPhase {
public:
	void Init() override;

private:
	void ShowPackages();
	void Remember();
	void HandlePhoneBuzz();
	void HandleFinish();
	void OnFinished();

	PhoneBuzzNotifcation newClothNotification;
	float delay = 2;  // seconds
	glm::vec3 arrowOffset{0, 2.5f, 0};
	BOOST_DESCRIBE_CLASS(TutorialRewardPackage, (GuidedPhase), (), (), (newClothNotification, delay, arrowOffset))
};

}  // namespace game
