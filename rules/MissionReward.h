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

}  // namespace rules
