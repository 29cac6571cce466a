/*
 * Looks up a chance by count, where larger counts take the last entry: {50, 20} gives 20 for 5.
 */
#include "game/missions/offers/RandomMissionGeneratorData.h"

namespace game {

int RandomMissionGeneratorData::GetRandomMissionPercentage(int randomMissionsCount) const {
	if (randomMissionPercentages.empty()) return 0;
	const auto last = randomMissionPercentages.size() - 1;
	return randomMissionPercentages[std::min(last, static_cast<std::size_t>(randomMissionsCount))];
}

}  // namespace game
