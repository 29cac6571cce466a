#pragma once

#include "engine/base/DateTime.h"
#include "rules/Awards.h"
#include "rules/Catalogue.h"

#include <optional>
#include <vector>

namespace rules {

// What raises the player's earnings for a while.
struct ConsumableBoosterData {
	AwardType awardType = AwardType::MoneyBooster;
	float value = 0;  // per cent
	engine::Utc endDate;

	// Of the same kind and worth; when they end doesn't matter.
	friend bool operator==(const ConsumableBoosterData& a, const ConsumableBoosterData& b) {
		return a.awardType == b.awardType && a.value == b.value;
	}
};
BOOST_DESCRIBE_STRUCT(ConsumableBoosterData, (), (awardType, value, endDate))

// The sums, as fractions: 0.1 means a tenth more.
struct ModifireData {
	float progressionBooster = 0;
	float dailyBooster = 0;
	float checkInBooster = 0;
	float storeBooster = 0;
	float moneyBooster = 0;
	float followerBooster = 0;
	float xpBooster = 0;
};
BOOST_DESCRIBE_STRUCT(ModifireData, (),
					  (progressionBooster, dailyBooster, checkInBooster, storeBooster, moneyBooster, followerBooster,
					   xpBooster))

// A tenth for every five levels.
float ProgressionBoost(int playerLevel);
// Boosters that have ended count for nothing.
ModifireData SumBoosters(const std::vector<ConsumableBoosterData>& boosters, float progressionBoost, engine::Utc now);
// Empty when the item is no booster.
std::optional<ConsumableBoosterData> BoosterFrom(const ItemInstance& item);

}  // namespace rules
