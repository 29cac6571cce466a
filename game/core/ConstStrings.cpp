/*
 * Chooses the picture key for a kind of reward.
 */
#include "game/core/ConstStrings.h"

namespace game {

const char* ConstStrings::SpriteKeys::GetSpriteKey(rules::AwardType awardType) {
	switch (awardType) {
		case rules::AwardType::Gem: return Gems;
		case rules::AwardType::Energy: return Energy;
		case rules::AwardType::Follower: return Follower;
		case rules::AwardType::MoneyBooster: return MoneyBooster;
		case rules::AwardType::FollowerBooster: return FollowerBooster;
		case rules::AwardType::XpBooster: return XpBooster;
		case rules::AwardType::HyperBooster: return HyperBooster;
		case rules::AwardType::SkipIts: return SkipIts;
		case rules::AwardType::StoreBooster: return StoreBooster;
		// Money has no case of its own and arrives here, as does a kind added without a case, so
		// callers get a usable key and not null.
		default: return Money;
	}
}

}  // namespace game
