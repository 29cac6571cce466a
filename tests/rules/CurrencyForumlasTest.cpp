/*
 * Pins the formulas for levels, mission pay and returning energy to known numbers. Levels are
 * checked from both sides, from experience to level and back, while energy is carried through one
 * long day by handing it the time at each call.
 */
#include "rules/CurrencyForumlas.h"

#include "rules/Energy.h"

#include <gtest/gtest.h>

using namespace rules;

namespace {

TEST(Levels, AreReachedAtTheirExperience) {
	const std::pair<int, int> reached[] = {{25, 2},   {62, 3},    {117, 4},    {200, 5},    {588, 6},
										   {1258, 7}, {3885, 10}, {25769, 20}, {106896, 30}};
	for (auto [xp, level] : reached) {
		EXPECT_EQ(CurrencyForumlas::GetPlayerLevel(float(xp)), level) << xp;
		// One point less must still be the level below, so each number is the exact threshold.
		EXPECT_EQ(CurrencyForumlas::GetPlayerLevel(float(xp - 1)), level - 1) << xp - 1;
	}
	EXPECT_EQ(CurrencyForumlas::GetPlayerLevel(0), 1);
	EXPECT_EQ(CurrencyForumlas::GetPlayerLevel(201), 5);
	// Experience far beyond the last threshold stays at level 30.
	EXPECT_EQ(CurrencyForumlas::GetPlayerLevel(2e9f), 30);
	// Starts at 6 because GetLevelXp gives 0 for level 5, as checked below.
	for (int level = 6; level <= 30; ++level)
		EXPECT_EQ(CurrencyForumlas::GetPlayerLevel(float(CurrencyForumlas::GetLevelXp(level))), level);
}

TEST(Levels, StartWhereTheBarStarts) {
	// Levels 2 to 4 start the bar one point below their threshold, 24 against 25, while 5 and 6
	// start exactly on it.
	const int starts[] = {0, 24, 61, 116, 200, 588};
	for (int level = 1; level <= 6; ++level)
		EXPECT_EQ(CurrencyForumlas::GetCurrentLevelXp(level), starts[level - 1]) << level;
	EXPECT_EQ(CurrencyForumlas::GetNextLevelXp(4), 200);
	EXPECT_EQ(CurrencyForumlas::GetNextLevelXp(5), 588);
	EXPECT_EQ(CurrencyForumlas::GetLevelXp(5), 0);
	EXPECT_EQ(CurrencyForumlas::GetRequiredXpForLevel(6), 873);
}

TEST(Missions, PayMoreToHigherLevels) {
	// A row is the level, then the pay by rising difficulty. Level 4 adds a tenth and level 8 a
	// fifth: 300 becomes 330 and 360.
	const int pay[][4] = {{0, 100, 300, 500}, {4, 110, 330, 550}, {8, 120, 360, 600}};
	for (const auto& row : pay)
		for (int difficulty = 0; difficulty < 3; ++difficulty)
			EXPECT_EQ(CurrencyForumlas::GetMissionReward(MissionDifficulty(difficulty), row[0]), row[difficulty + 1]);
	// Values outside the enumeration give no energy.
	EXPECT_EQ(CurrencyForumlas::GetMissionEnergy(MissionDifficulty(7)), 0);
	EXPECT_EQ(CurrencyForumlas::GetMissionEnergy(MissionDifficulty(-1)), 0);
	const auto shown = CurrencyForumlas::GetMissionFollowersShown(MissionDifficulty::Easy, MissionGenre::Promotion, 0);
	EXPECT_EQ(shown.lowest, 50);
	EXPECT_EQ(shown.highest, 250);
}

TEST(Energy, ComesBackPointByPointUpToTheLimit) {
	using namespace std::chrono_literals;
	const engine::Utc noon = *engine::FromIso("2026-01-31T12:00:00Z");
	Energy energy;
	energy.Set(33, noon);
	// A point takes 360 s, of which 100 have passed.
	EXPECT_EQ(energy.SecondsToRecharge(noon + 100s), 260);
	energy.Recharge(noon + 359s);
	EXPECT_EQ(energy.points, 33);
	energy.Recharge(noon + 400s);
	EXPECT_EQ(energy.points, 34);
	// The 40 s beyond the first point count towards the next: 360 - 40 = 320.
	EXPECT_EQ(energy.SecondsToRecharge(noon + 400s), 320);
	energy.Recharge(noon + 24h);
	EXPECT_EQ(energy.points, 35);
	EXPECT_EQ(energy.SecondsToRecharge(noon + 24h), 0);

	energy.Set(45, noon + 24h);  // granted beyond the limit
	energy.Set(34, noon + 30h);
	energy.Recharge(noon + 30h);
	EXPECT_EQ(energy.points, 34) << "a point must not be due the moment energy falls from full";
	EXPECT_EQ(energy.SecondsToRecharge(noon + 30h), 360);
}

}  // namespace
