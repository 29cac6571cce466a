/*
 * Looks up awards and titles by player level, which counts from 1 while the entries count from 0.
 */
#include "rules/Awards.h"

#include <algorithm>

namespace rules {

const Award* LevelAwardContainer::GetAward(int playerLevel) const {
	if (playerLevel <= starterLevel || playerLevel > static_cast<int>(awards.size())) return nullptr;
	const LevelRewardData& level = awards[static_cast<std::size_t>(playerLevel - 1)];
	// A title without extra awards is returned itself.
	if (level.award.awardType == AwardType::PlayerTitle && !level.extraAwardData.empty())
		return &level.extraAwardData.front();
	return &level.award;
}

int LevelAwardContainer::TitleAt(int playerLevel) const {
	// Level 7 starts at entry 6, and a level beyond the track at its last entry.
	int title = std::min(playerLevel, static_cast<int>(awards.size())) - 1;
	while (title >= 0 && awards[static_cast<std::size_t>(title)].award.awardType != AwardType::PlayerTitle) --title;
	return title;
}

}  // namespace rules
