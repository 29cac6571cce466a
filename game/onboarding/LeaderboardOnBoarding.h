#pragma once

#include "game/onboarding/GuidedPhase.h"

namespace game {

// The leaderboard on the phone, by itself. It leads to no other phase, so whoever began it has to open the house again.
class LeaderboardOnBoarding : public GuidedPhase {
public:
	void Init() override;

private:
	void HandlePhaseEnd();

	PhoneBuzzNotifcation leaderBoardNotification;
	BOOST_DESCRIBE_CLASS(LeaderboardOnBoarding, (GuidedPhase), (), (), (leaderBoardNotification))
};

}  // namespace game
