#pragma once

#include <memory>
#include <vector>

#include "engine/base/Ref.h"
#include "rules/Boosters.h"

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

	std::vector<rules::ConsumableBoosterData> consumableBoosterDatas;

private:
	void HandleProgressionLevel(const EventData& data);
	static void OnBoostersChanged();

	float progressionBoost = 0;
	std::unique_ptr<engine::Referable> listener_;  // a new one with every Init, so that nothing is heard twice
};

}  // namespace game
