#pragma once

#include "engine/content/Template.h"
#include "game/onboarding/GuidedPhase.h"

namespace game {

class CheckInManager;
class CheckInPoint;

// The player's first selfie at a spot of the city, which is found on the map.
class CheckinOnBoarding : public GuidedPhase {
public:
	void Init() override;

private:
	void LeadToSpot();
	engine::Routine LeadElsewhere();
	void DarkenMap();
	void BrightenMap();
	void OnFinished();

	engine::Asset<Conversation> checkinInitialConversation;
	glm::vec3 arrowOffset{0, 3, 0};  // above the spot
	engine::Asset<engine::Template> darkness;
	engine::Ref<engine::Object> dark_;  // on the map
	engine::Ref<CheckInManager> checkInManager;
	engine::Ref<CheckInPoint> nearestCheckpoint;
	engine::RoutineHandle leading_;

	BOOST_DESCRIBE_CLASS(CheckinOnBoarding, (GuidedPhase), (), (), (checkinInitialConversation, arrowOffset, darkness))
};

}  // namespace game
