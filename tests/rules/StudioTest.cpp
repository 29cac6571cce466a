/*
 * Checks what a studio earns, how an upgrade keeps those earnings, and what upgrades and editors
 * cost. Earnings aren't stored but follow from the time since the last claim, so the tests set
 * that time back from a fixed noon.
 */
#include "rules/Studio.h"

#include <gtest/gtest.h>

using namespace rules;
using namespace std::chrono_literals;

namespace {

const engine::Utc Noon = *engine::FromIso("2026-01-31T12:00:00Z");

StudioData ClaimedBefore(std::chrono::seconds time, int level) {
	StudioData studio;
	studio.studioLevel = level;
	studio.lastTimeWithdraw = Noon - time;
	return studio;
}

TEST(Studio, EarnsByTheMinuteUpToItsLimit) {
	const std::tuple<int, int, int> levels[] = {{1, 3, 600},    {3, 5, 600},   {8, 5, 1500},  {9, 7, 1500},
												{12, 7, 2000},  {15, 8, 2000}, {21, 9, 2400}, {24, 9, 2700},
												{27, 10, 2700}, {30, 10, 2900}};
	for (const auto& [level, rate, cap] : levels) {
		EXPECT_EQ(StudioForumlas::CalculateGeneratedCoinsPerMin(level), rate) << level;
		EXPECT_EQ(StudioForumlas::GetStudioGenCap(level), cap) << level;
	}
	// Only whole minutes pay: 59 s give nothing and 60 s give 3. At 3 a minute the limit of 600 is
	// reached after 200 minutes, and 20 hours bring no more.
	EXPECT_EQ(StudioForumlas::GetTotalGenerated(ClaimedBefore(59s, 1), 1, Noon), 0);
	EXPECT_EQ(StudioForumlas::GetTotalGenerated(ClaimedBefore(60s, 1), 1, Noon), 3);
	EXPECT_EQ(StudioForumlas::GetTotalGenerated(ClaimedBefore(200min, 1), 1, Noon), 600);
	EXPECT_EQ(StudioForumlas::GetTotalGenerated(ClaimedBefore(20h, 1), 1, Noon), 600);
}

TEST(Studio, KeepsWhatItEarnedWhenItGrows) {
	const auto start = StudioForumlas::CalculateGeneratedTimeOnRate(ClaimedBefore(30min, 8), 8, Noon);
	// 30 minutes at 5 make 150 coins. At the next level's 7 a minute these take 1285.7 s, so the
	// claim time moves to that long ago and the sum stays the same.
	EXPECT_NEAR(std::chrono::duration<double>(Noon - start).count(), 1800 * 5 / 7., 1);
	EXPECT_FALSE(StudioForumlas::CalculateGeneratedTimeOnCap(ClaimedBefore(30min, 5), 5, Noon));
	const auto full = StudioForumlas::CalculateGeneratedTimeOnCap(ClaimedBefore(20h, 5), 5, Noon);
	ASSERT_TRUE(full);
	// A full studio is treated as if it had just filled up: 600 coins at 5 a minute take 120
	// minutes, however long ago it was claimed. One that isn't full gets no new time.
	EXPECT_EQ(Noon - *full, 120min);
}

TEST(Studio, CostsMoreWithEveryLevel) {
	// In these rows the team costs half as much as the studio, rounded up to a full hundred: 900
	// gives 500.
	const std::tuple<int, int, int> levels[] = {{2, 400, 200},      {3, 900, 500},     {5, 2000, 1000},
												{10, 5400, 2700},   {15, 10200, 5100}, {20, 17000, 8500},
												{25, 26500, 13300}, {30, 40000, 20000}};
	for (const auto& [level, studio, team] : levels) {
		EXPECT_EQ(StudioForumlas::GetStudioLevelUpCost(level), studio) << level;
		EXPECT_EQ(StudioForumlas::GetManagerLevelUpCost(level), team) << level;
	}
	const int editors[] = {0, 260, 570, 930, 1360, 1870, 2470, 3180, 4010, 5000};
	for (int i = 0; i < 10; ++i) EXPECT_EQ(StudioForumlas::GetEditorHireCost(i + 1), editors[i]) << i + 1;
}

}  // namespace
