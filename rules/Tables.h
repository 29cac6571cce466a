#pragma once

#include "rules/Awards.h"
#include "rules/Studio.h"
#include "rules/VideoRewards.h"

#include <boost/describe.hpp>

#include <vector>

// Tables that people write and both sides go by: what rewards are worth, what upgrades bring, how boxes are filled.
namespace rules {

// Which items a box of one tier holds.
struct LootBoxSystemData {
	Tier lootboxTier = Tier::Common;
	int itemsCount = 0;
	// Per cent for each item to be of that tier.
	float commonDropRate = 100;
	float rareDropRate = 0;
	float legendaryDropRate = 0;
	int leastShards = 1;  // of an item
	int mostShards = 1;
};
BOOST_DESCRIBE_STRUCT(LootBoxSystemData, (),
					  (lootboxTier, itemsCount, commonDropRate, rareDropRate, legendaryDropRate, leastShards,
					   mostShards))

// What a check-in boosts, by the level of the studio's team. The last row has no end.
struct BoosterRangeValue {
	int minLevel = 0;
	int maxLevel = 0;         // the first level beyond the row
	std::vector<int> values;  // per cent, by place

	static int Of(const std::vector<BoosterRangeValue>& rows, int teamLevel, int place);
};
BOOST_DESCRIBE_STRUCT(BoosterRangeValue, (), (minLevel, maxLevel, values))

enum class LeaderBoardPlacement { GoldTrophy, SilverTrophy, BronzeTrophy, Other };
BOOST_DESCRIBE_ENUM(LeaderBoardPlacement, GoldTrophy, SilverTrophy, BronzeTrophy, Other)

// By place; the last entry is for all places behind it.
struct LeaderBoardRewards {
	LeaderBoardPlacement leaderboardTrophy = LeaderBoardPlacement::Other;
	int gemsValue = 0;
};
BOOST_DESCRIBE_STRUCT(LeaderBoardRewards, (), (leaderboardTrophy, gemsValue))

// For each fan on the photo.
struct FanRewards {
	int money = 0;
	int followers = 0;
	int experience = 0;
	float gemChance = 0;  // per cent for the whole event
	int gems = 0;
};
BOOST_DESCRIBE_STRUCT(FanRewards, (), (money, followers, experience, gemChance, gems))

// Each member stands in a file of its own name.
struct Tables {
	LevelAwardContainer levels;
	DailyLoginAwardContainer dailyLogin;
	std::vector<DailyObjectiveRewards> objectives;  // by difficulty
	StudioTables studio;
	std::vector<DrawChances> editChances;  // by draw-chance level
	std::vector<LootBoxSystemData> lootBoxes;
	std::vector<BoosterRangeValue> checkIns;
	std::vector<LeaderBoardRewards> leaderboard;
	FanRewards fans;
};
BOOST_DESCRIBE_STRUCT(Tables, (),
					  (levels, dailyLogin, objectives, studio, editChances, lootBoxes, checkIns, leaderboard, fans))

}  // namespace rules
