#pragma once

#include "game/onboarding/GuidedPhase.h"

namespace game {

class StudioTutorial;

// What both visits to the studio share: the way there, and the tutorial that goes on inside.
class StudioOnBoarding : public GuidedPhase {
protected:
	// The stage of the tutorial, and what follows its end.
	void LeadToStudio(int stage, std::function<void()> ended);
	void LeadThere();
	void LeaveStudio();

private:
	static StudioTutorial& Tutorial();
	BOOST_DESCRIBE_CLASS(StudioOnBoarding, (GuidedPhase), (), (), ())
};

// The player's own studio, and its manager.
class StudioPhaseOneOnBoarding : public StudioOnBoarding {
public:
	void Init() override;

private:
	void End();

	PhoneBuzzNotifcation managerNotification;
	engine::Asset<Conversation> buyStudioConversation;
	BOOST_DESCRIBE_CLASS(StudioPhaseOneOnBoarding, (StudioOnBoarding), (), (),
						 (managerNotification, buyStudioConversation))
};

// The studio's first editor.
class StudioPhaseTwoOnBoarding : public StudioOnBoarding {
public:
	void Init() override;

private:
	void End();

	PhoneBuzzNotifcation studioNotification;
	BOOST_DESCRIBE_CLASS(StudioPhaseTwoOnBoarding, (StudioOnBoarding), (), (), (studioNotification))
};

}  // namespace game
