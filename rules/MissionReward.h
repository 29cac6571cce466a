#pragma once

#include "rules/Boosters.h"
#include "rules/CurrencyForumlas.h"

namespace rules {

// What a mission brings to a player of a level with these boosters: its offer shows it, and the backend pays it.
struct MissionReward {
	int xp = 0;
	int money = 0;
	CurrencyForumlas::Range followers;  // the number is drawn once it is won

	static MissionReward Of(MissionDifficulty difficulty, int playerLevel, const ModifireData& boosters);
};
BOOST_DESCRIBE_STRUCT(CurrencyForumlas::Range, (), (lowest, highest))
BOOST_DESCRIBE_STRUCT(MissionReward, (), (xp, money, followers))

// What the last mission that was taken promised. There is one at a time, and it is kept until a mission is paid:
// neither a booster that ends meanwhile nor another start of the game takes anything from it.
struct MissionPromise {
	static constexpr const char* Key = "MissionPromise";  // of the backend's record, which is empty once it is paid

	MissionDifficulty difficulty = MissionDifficulty::Easy;
	MissionReward reward;

	// By now the player may earn more.
	MissionReward AtLeast(MissionDifficulty of, const MissionReward& now) const;
};
BOOST_DESCRIBE_STRUCT(MissionPromise, (), (difficulty, reward))

}  // namespace rules
