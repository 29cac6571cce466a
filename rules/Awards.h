#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace rules {

// Rarity of items and of loot boxes; Recycle is the box that is paid with recycle shards.
enum class Tier { Common, Rare, Legendary, Recycle };
BOOST_DESCRIBE_ENUM(Tier, Common, Rare, Legendary, Recycle)

// How a reward is claimed: free, after an advertisement, or for one skip-it. Travels as its number.
enum class ClaimType { Normal, WatchAd, SkipIts };
BOOST_DESCRIBE_ENUM(ClaimType, Normal, WatchAd, SkipIts)

enum class AwardType {
	Money,
	Gem,
	Customization,
	Energy,
	Follower,
	PlayerTitle,
	MoneyBooster,
	FollowerBooster,
	XpBooster,
	HyperBooster,
	CheckInBooster,
	SkipIts,
	LeaderboardTrophy,
	LootBox,
	Tools,
	Xp,
	StoreBooster
};
BOOST_DESCRIBE_ENUM(AwardType, Money, Gem, Customization, Energy, Follower, PlayerTitle, MoneyBooster, FollowerBooster,
					XpBooster, HyperBooster, CheckInBooster, SkipIts, LeaderboardTrophy, LootBox, Tools, Xp,
					StoreBooster)

struct Award {
	float intValue = 0;       // the amount
	std::string stringValue;  // the item or its name
	AwardType awardType = AwardType::Money;
	std::string spriteAddress;
};
BOOST_DESCRIBE_STRUCT(Award, (), (intValue, stringValue, awardType, spriteAddress))

// What reaching a level brings. With a title come extra awards, and the title itself is claimed in the city.
struct LevelRewardData {
	Award award;
	std::vector<Award> extraAwardData;
};
BOOST_DESCRIBE_STRUCT(LevelRewardData, (), (award, extraAwardData))

// The level track: entry k is for reaching level k + 1.
struct LevelAwardContainer {
	int starterLevel = 4;  // up to here nothing is given
	std::vector<LevelRewardData> awards;

	// Null when the level brings nothing.
	const Award* GetAward(int playerLevel) const;
	// The entry of the last title that a player of this level has reached; -1 before the first.
	int TitleAt(int playerLevel) const;
};
BOOST_DESCRIBE_STRUCT(LevelAwardContainer, (), (starterLevel, awards))

struct DailyAward {
	std::vector<Award> awards;
};
BOOST_DESCRIBE_STRUCT(DailyAward, (), (awards))

// The login streak uses the first entry, an award for each day.
struct DailyLoginAwardContainer {
	std::vector<DailyAward> dailyAwards;
};
BOOST_DESCRIBE_STRUCT(DailyLoginAwardContainer, (), (dailyAwards))

// For an objective of one difficulty: what it pays, and its points for the week.
struct DailyObjectiveRewards {
	std::vector<Award> awards;
	int score = 0;
};
BOOST_DESCRIBE_STRUCT(DailyObjectiveRewards, (), (awards, score))

struct LootBoxRewardItemData {
	std::string id;
	int shards = 0;
	std::string itemClass;  // an avatar slot's name, or "Emote"
};
BOOST_DESCRIBE_STRUCT(LootBoxRewardItemData, (), (id, shards, itemClass))

// What came out of a loot box.
struct LootBoxReward {
	std::map<Tier, std::vector<LootBoxRewardItemData>> items;
	std::optional<float> CommonShards;
	std::optional<float> RareShards;
	std::optional<float> LegendaryShards;
};
BOOST_DESCRIBE_STRUCT(LootBoxReward, (), (items, CommonShards, RareShards, LegendaryShards))

}  // namespace rules
