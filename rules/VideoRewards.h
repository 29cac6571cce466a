#pragma once

#include "engine/base/DateTime.h"
#include "rules/Career.h"

#include <algorithm>
#include <vector>

// What a video brings: its clips' rewards, multiplied by stars.
namespace rules {

struct VideoPoints {
	static constexpr int CLIP_REQUIREMENT_FOR_BONUS = 3;
	static constexpr int CLIP_BONUS_STARS = 2;
	static constexpr int POINTS_PER_STAR = 5;

	static int OfClips(int clips) {
		return clips < CLIP_REQUIREMENT_FOR_BONUS ? 3 * clips : CLIP_BONUS_STARS * POINTS_PER_STAR;
	}
	static int OfEdits(const std::vector<EditData>& edits) {
		int points = 0;
		for (const auto& edit : edits) points += edit.pointsAddition;
		return points;
	}
	static int Stars(int points) { return std::clamp(points / POINTS_PER_STAR, 0, 5); }
};

struct RewardCalculator {
	static float GetMultiplierForStars(int stars);
	// Halves go to the even neighbour.
	static VideoEditRewards CalculateRewards(int baseMoney, int baseFollowers, int stars);
};

// One free roll comes back after 7 hours, both after 14.
struct FreeRolls {
	static constexpr int Most = 2;
	static constexpr std::chrono::seconds ForOne{25200};
	static constexpr std::chrono::seconds ForBoth{50400};

	static int Left(int rolls, engine::Utc timerStart, engine::Utc now) {
		const auto passed = now - timerStart;
		if (passed >= ForBoth) return Most;
		if (passed >= ForOne && rolls < Most) return rolls + 1;
		return rolls;
	}
	// One is spent. A roll that had come back takes its hours along, or it would come back again at once.
	static void Spend(int& rolls, engine::Utc& timerStart, engine::Utc now) {
		const int left = Left(rolls, timerStart, now);
		if (left == Most)
			timerStart = now;
		else if (left > rolls)
			timerStart += ForOne;
		rolls = std::max(0, left - 1);
	}
};

// Chances in per cent for an edit to be common, uncommon or rare; a list holds one entry for each draw-chance level.
struct DrawChances {
	float commonChance = 100;
	float uncommonChance = 0;
	float rareChance = 0;

	// `drawn`: 0 to 100, evenly.
	EditData Draw(float drawn) const;
};
BOOST_DESCRIBE_STRUCT(DrawChances, (), (commonChance, uncommonChance, rareChance))

}  // namespace rules
