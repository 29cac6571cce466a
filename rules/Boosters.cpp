/*
 * Reads boosters out of inventory items and adds up those still running into one fraction for each
 * kind of earning. The progression boost is where money, followers and experience start from, and
 * the boosters are added to it, not multiplied.
 */
#include "rules/Boosters.h"

#include <cstdlib>

namespace rules {

float ProgressionBoost(int playerLevel) {
	// Whole-number division: level 4 gives 0, levels 5 to 9 give 0.1, level 12 gives 0.2.
	return static_cast<float>(playerLevel / 5) * 0.1f;
}

ModifireData SumBoosters(const std::vector<ConsumableBoosterData>& boosters, float progressionBoost, engine::Utc now) {
	ModifireData sums;
	sums.progressionBooster = progressionBoost;
	sums.moneyBooster = sums.followerBooster = sums.xpBooster = progressionBoost;
	for (const auto& booster : boosters) {
		// A booster that ends exactly now still counts.
		if (booster.endDate < now) continue;
		const float part = booster.value / 100;
		switch (booster.awardType) {
			case AwardType::MoneyBooster:
				sums.moneyBooster += part;
				sums.dailyBooster += part;
				break;
			case AwardType::FollowerBooster:
				sums.followerBooster += part;
				sums.dailyBooster += part;
				break;
			case AwardType::XpBooster:
				sums.xpBooster += part;
				sums.dailyBooster += part;
				break;
			// From a progression boost of 0.2, a hyper booster of 50 per cent brings money,
			// followers and experience to 0.7 each, and dailyBooster to 0.5.
			case AwardType::HyperBooster:
				sums.moneyBooster += part;
				sums.followerBooster += part;
				sums.xpBooster += part;
				sums.dailyBooster += part;
				break;
			case AwardType::CheckInBooster:
				sums.followerBooster += part;
				sums.checkInBooster += part;
				break;
			case AwardType::StoreBooster:
				sums.storeBooster += part;
				sums.moneyBooster += part;
				sums.followerBooster += part;
				sums.xpBooster += part;
				break;
			// BoosterFrom accepts the name of any AwardType, so other kinds can arrive here and
			// add nothing.
			default: break;
		}
	}
	return sums;
}

std::optional<ConsumableBoosterData> BoosterFrom(const ItemInstance& item) {
	const auto kind = engine::EnumFromName<AwardType>(item.ItemClass);
	if (!kind || !item.CustomData || !item.Expiration) return {};
	const auto value = item.CustomData->find("Value");
	if (value == item.CustomData->end()) return {};
	char* end = nullptr;
	const float percent = std::strtof(value->second.c_str(), &end);
	// The whole text must be a number: "50" passes, "50%" and "abc" don't.
	if (end == value->second.c_str() || *end != '\0') return {};
	return ConsumableBoosterData{*kind, percent, *item.Expiration};
}

}  // namespace rules
