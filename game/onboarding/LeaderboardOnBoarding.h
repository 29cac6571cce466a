#pragma once

#include "game/onboarding/GuidedPhase.h"

namespace game {

// The leaderboard on the phone, by itself: nobody leaves the house before a look at it. It leads to no other phase.
class LeaderboardOnBoarding : public GuidedPhase {
public:
	void Init() override;

private:
	void HandlePhaseEnd();

	PhoneBuzzNotifcation leaderBoardNotification;
	BOOST_DESCRIBE_CLASS(LeaderboardOnBoarding, (GuidedPhase), (), (), (leaderBoardNotification))
};

}  // namespace game
