#pragma once

#include "rules/Missions.h"

namespace rules {

// Levels from experience, and what a mission costs and pays. Two curves meet at 200 experience: a short one for the
// first five levels and a geometric one up to level 30.
class CurrencyForumlas {
public:
	static constexpr int BASE_XP = 348;
	static constexpr float GROWTH_RATE = 1.14f;
	static constexpr float additionFactor = 4;
	static constexpr float curve = 1.5f;
	static constexpr int maxXp = 200;
	static constexpr int maxLevel = 5;
	static constexpr int LevelFiveXp = 1713;
	static constexpr int TopLevel = 30;

	// 1..TopLevel.
	static int GetPlayerLevel(float xp);
	static int GetStandardPlayerLevel(float xp);
	static int GetPlayerLevelOnBoarding(float xp);  // 1..5
	static int GetFriendLevel(float xp);

	// The experience at which a level starts. On the short curve a level is reached one point later than it starts.
	static int GetCurrentLevelXp(int level);
	static int GetNextLevelXp(int level);
	static int GetLevelXp(int level);
	static float GetRequiredXpForLevel(int level);
	static int GetCurrentLevelXpOnBoarding(int level);

	static int GetMissionEnergy(MissionDifficulty difficulty);
	static int GetMissionXP(MissionDifficulty difficulty);
	static int GetMissionXpOnBoarding(MissionDifficulty difficulty);
	static int GetMissionReward(MissionDifficulty difficulty, int playerLevel);  // money

	struct Range {
		int lowest = 0;
		int highest = 0;  // included
	};
	// What a mission really brings is drawn from the first; its offer shows the second.
	static Range GetMissionFollowersDrawn(MissionDifficulty difficulty);
	static Range GetMissionFollowersShown(MissionDifficulty difficulty, MissionGenre genre, int playerLevel);
};

}  // namespace rules
