/*
 * Checks that a mission's reward grows with the level and with boosters still running, through the
 * sum that SumBoosters makes of the boosters and the level's own boost.
 */
#include "rules/MissionReward.h"

#include <gtest/gtest.h>

namespace rules {
namespace {

TEST(MissionReward, GrowsWithTheLevelAndEveryBooster) {
	const engine::Utc now{std::chrono::hours(1)};
	const auto of = [&](int level, std::vector<ConsumableBoosterData> boosters) {
		return MissionReward::Of(MissionDifficulty::Easy, level, SumBoosters(boosters, ProgressionBoost(level), now));
	};
	// Percentages are added before they are applied, and fractions are dropped. At level 10 with a
	// store booster, 25 xp x 1.7 = 42.5 gives 42, where multiplying step by step would give 45. A
	// booster ending exactly now still counts; one that ended a second ago doesn't.
	const struct {
		int level;
		std::vector<ConsumableBoosterData> boosters;
		int xp, money, fewestFollowers;
	} cases[] = {
		{1, {}, 25, 100, 30},
		{9, {}, 27, 120, 33},
		{10, {}, 30, 120, 36},
		{1, {{AwardType::StoreBooster, 50, now}}, 37, 150, 45},
		{10, {{AwardType::StoreBooster, 50, now}}, 42, 180, 51},
		{1, {{AwardType::XpBooster, 100, now}}, 50, 100, 30},
		{1, {{AwardType::StoreBooster, 50, now - std::chrono::seconds(1)}}, 25, 100, 30},
	};
	for (const auto& each : cases) {
		const MissionReward reward = of(each.level, each.boosters);
		EXPECT_EQ(reward.xp, each.xp) << each.level;
		EXPECT_EQ(reward.money, each.money) << each.level;
		EXPECT_EQ(reward.followers.lowest, each.fewestFollowers) << each.level;
	}
}

}  // namespace
}  // namespace rules
