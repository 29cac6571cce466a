/*
 * Multiplies a video's money and followers by its stars, and draws the rarity of an edit by the
 * chances of a draw-chance level.
 */
#include "rules/VideoRewards.h"

#include "engine/base/WeightedRandomSelector.h"

#include <cmath>

namespace rules {

float RewardCalculator::GetMultiplierForStars(int stars) {
	switch (stars) {
		case 3: return 1.5f;
		case 4: return 2;
		case 5: return 3;
		default: return 1;
	}
}

VideoEditRewards RewardCalculator::CalculateRewards(int baseMoney, int baseFollowers, int stars) {
	const float multiplier = GetMultiplierForStars(stars);
	const auto times = [&](int base) {
		// In the default rounding mode, 3 at three stars is 4.5 and gives 4, while 5 is 7.5 and
		// gives 8.
		return static_cast<int>(std::nearbyint(double(multiplier * static_cast<float>(base))));
	};
	return {times(baseMoney), times(baseFollowers)};
}

EditData DrawChances::Draw(float drawn) const {
	// The draw comes in per cent and is handed on as a part of 1: 25 becomes 0.25.
	return engine::WeightedRandomSelector<EditData>()
		.AddEntry({EditRarity::Great, 0, {}, 5}, rareChance)
		.AddEntry({EditRarity::Nice, 0, {}, 3}, uncommonChance)
		.AddEntry({EditRarity::Ok, 0, {}, 2}, commonChance)
		.At(drawn / 100);
}

}  // namespace rules
