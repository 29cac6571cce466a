#include "rules/Awards.h"

namespace rules {

const Award* LevelAwardContainer::GetAward(int playerLevel) const {
	if (playerLevel <= starterLevel || playerLevel > static_cast<int>(awards.size())) return nullptr;
	const LevelRewardData& level = awards[static_cast<std::size_t>(playerLevel - 1)];
	if (level.award.awardType == AwardType::PlayerTitle && !level.extraAwardData.empty())
		return &level.extraAwardData.front();
	return &level.award;
}

}  // namespace rules
