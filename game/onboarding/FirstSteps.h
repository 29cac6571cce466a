#pragma once

#include "game/onboarding/MissionsOnBoarding.h"

namespace game {

// For those who came past the introduction: shows where missions are, and that their clips pay only once they are a
// video. Over with the first one.
class FirstSteps : public MissionsOnBoarding {
public:
	void Init() override;

protected:
	void Started() override { InitializePhase(); }

private:
	enum class Step { None, Offers, Mission, Video };
	void AskForName();
	void Look();
	void Take(Step step);
	void KnowsOffers();
	void End();

	PhoneBuzzNotifcation missionsNotification;
	PhoneBuzzNotifcation nameNotification;
	PhoneBuzzNotifcation clipNotification;
	Step step_ = Step::None;
	bool knowsOffers_ = false;
	BOOST_DESCRIBE_CLASS(FirstSteps, (MissionsOnBoarding), (), (),
						 (missionsNotification, nameNotification, clipNotification))
};

}  // namespace game
