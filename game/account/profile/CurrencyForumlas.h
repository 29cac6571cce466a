#pragma once

#include <string>

#include "rules/CurrencyForumlas.h"

namespace game {

// The rules' formulas, and those that look at the signed-in player's level and experience.
class CurrencyForumlas : public rules::CurrencyForumlas {
public:
	using rules::CurrencyForumlas::GetCurrentLevelXpOnBoarding;
	static int GetCurrentLevelXpOnBoarding();
	static int GetNextLevelXpOnBoarding();
	static bool CheckForLevelChangeOnBoarding();

	using rules::CurrencyForumlas::GetMissionReward;
	static int GetMissionReward(rules::MissionDifficulty difficulty);  // money
	// Drawn anew with every call.
	static int GetMissionFollowers(rules::MissionDifficulty difficulty);
	// As a mission's offer shows it: "100-500".
	static std::string GetMissionFollowersRange(rules::MissionDifficulty difficulty, rules::MissionGenre genre);
};

}  // namespace game
