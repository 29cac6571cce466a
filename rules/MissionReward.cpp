/*
 * Puts the player's boosters on the base figures of CurrencyForumlas, and weighs the result
 * against what was promised earlier.
 */
#include "rules/MissionReward.h"

#include <cmath>

namespace rules {
namespace {

int Boosted(int amount, float booster) {
	constexpr double Unprecise = 0.001;  // of fractions such as 0.3
	// A negative booster counts as 0. As a float, 0.7 lies just below 0.7, so 100 would come to
	// 169.999999 and be cut to 169 without the small addition.
	return static_cast<int>(std::floor(amount * (1 + std::max(0., double(booster))) + Unprecise));
}

}  // namespace

MissionReward MissionReward::Of(MissionDifficulty difficulty, int playerLevel, const ModifireData& boosters) {
	const auto followers = CurrencyForumlas::GetMissionFollowersDrawn(difficulty);
	return {
		Boosted(CurrencyForumlas::GetMissionXP(difficulty), boosters.xpBooster),
		// The level is in the money already.
		Boosted(CurrencyForumlas::GetMissionReward(difficulty, playerLevel),
				boosters.moneyBooster - boosters.progressionBooster),
		{Boosted(followers.lowest, boosters.followerBooster), Boosted(followers.highest, boosters.followerBooster)}};
}

// Compares field by field: a promise of 30 xp and 100 money against 25 and 120 now gives 30 and
// 120. A promise for another difficulty is ignored.
MissionReward MissionPromise::AtLeast(MissionDifficulty of, const MissionReward& now) const {
	if (of != difficulty) return now;
	return {std::max(reward.xp, now.xp),
			std::max(reward.money, now.money),
			{std::max(reward.followers.lowest, now.followers.lowest),
			 std::max(reward.followers.highest, now.followers.highest)}};
}

}  // namespace rules
