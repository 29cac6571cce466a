#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Task.h"
#include "rules/Boosters.h"
#include "rules/DailyResults.h"

namespace game {

struct EventData;

// What raises the player's earnings just now: the level, for good, and boosters that end.
class BoostersManager {
public:
	static BoostersManager& Instance();

	// Once the player is known; from then on it follows the player's level.
	void Init();

	void AddBoosterToConsumable(const rules::ConsumableBoosterData& booster);
	void RemoveBooster(const rules::ConsumableBoosterData& booster);  // one of the same kind and worth
	rules::ModifireData GetBoostersAmount();
	// Has the backend claim a check-in, and adds what it boosts until endDate. Nothing when it refused.
	engine::Task<std::optional<rules::CheckinRewardResult>> ApplyCheckInBoost(int checkInIndex, float amountBoost,
																			  engine::Utc endDate,
																			  rules::ClaimType claimType);

	std::vector<rules::ConsumableBoosterData> consumableBoosterDatas;

private:
	void HandleProgressionLevel(const EventData& data);
	static void OnBoostersChanged();

	float progressionBoost = 0;
	std::unique_ptr<engine::Referable> listener_;  // a new one with every Init, so that nothing is heard twice
};

}  // namespace game
