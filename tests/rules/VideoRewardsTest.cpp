/*
 * Follows a video from clips and edits through points and stars to its pay, and counts the free
 * rolls that have come back after some hours.
 */
#include "rules/VideoRewards.h"

#include <gtest/gtest.h>

using namespace rules;
using namespace std::chrono_literals;

namespace {

TEST(VideoRewards, GrowWithTheStars) {
	const std::tuple<int, int, int> videos[] = {{1, 0, 100},  {3, 0, 100},  {3, 6, 150},
												{3, 10, 200}, {3, 15, 300}, {3, 40, 300}};
	for (const auto& [clips, edits, money] : videos) {
		const int stars = VideoPoints::Stars(VideoPoints::OfClips(clips) + edits);
		EXPECT_EQ(RewardCalculator::CalculateRewards(100, 0, stars).money, money) << clips << " clips, " << edits;
	}
	// Halves go to the even number: 151.5 becomes 152 and 154.5 becomes 154.
	EXPECT_EQ(RewardCalculator::CalculateRewards(101, 103, 3), (VideoEditRewards{152, 154}));
}

TEST(FreeRolls, ComeBackAfterHours) {
	const engine::Utc noon = *engine::FromIso("2026-01-31T12:00:00Z");
	// Rolls held, hours passed, rolls left. One held roll adds to the one that came back, and
	// somebody with two still has two.
	const std::tuple<int, std::chrono::hours, int> cases[] = {
		{0, 6h, 0}, {0, 8h, 1}, {1, 8h, 2}, {0, 15h, 2}, {2, 1h, 2}};
	for (const auto& [rolls, passed, left] : cases) EXPECT_EQ(FreeRolls::Left(rolls, noon, noon + passed), left);
}

}  // namespace
