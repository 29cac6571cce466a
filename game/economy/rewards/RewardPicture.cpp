/*
 * Turns an award into what players see of it. AddressOf and AmountOf choose by award type, TimesOf
 * builds on AmountOf, and Show puts an address on a picture, with "present" in place of one that
 * is empty or unknown.
 */
#include "game/economy/rewards/RewardPicture.h"

#include "engine/ui/Picture.h"
#include "engine/ui/SpriteAsset.h"
#include "game/core/ConstStrings.h"
#include "game/core/LargeValue.h"
#include "game/core/StringUtilities.h"

namespace game {

using rules::AwardType;

std::string RewardPicture::AddressOf(const rules::Award& award) {
	switch (award.awardType) {
		case AwardType::Customization:
		case AwardType::LeaderboardTrophy: return award.spriteAddress;
		case AwardType::LootBox:
		case AwardType::Tools:
		case AwardType::PlayerTitle: return award.stringValue;
		case AwardType::Xp: return "experience";
		// A check-in raises followers.
		case AwardType::CheckInBooster: return ConstStrings::SpriteKeys::FollowerBooster;
		default: return ConstStrings::SpriteKeys::GetSpriteKey(award.awardType);
	}
}

std::string RewardPicture::AmountOf(const rules::Award& award) {
	switch (award.awardType) {
		case AwardType::MoneyBooster:
		case AwardType::FollowerBooster:
		case AwardType::XpBooster:
		case AwardType::HyperBooster:
		case AwardType::CheckInBooster:
		case AwardType::StoreBooster: return fmt::format("+{:.0f}%", award.intValue);
		case AwardType::Tools: return {};  // to be had from now on
		default: return LargeValue::GetStringWithValue(award.intValue);
	}
}

std::string RewardPicture::TimesOf(const rules::Award& award) {
	const std::string amount = AmountOf(award);
	// A leading plus, as boosters have, means the text is complete and stays as it is. Other
	// awards get their rounded count, so 1799.6 gives "x1,800". Tools have an empty amount and
	// therefore get a count here too.
	return amount.starts_with('+') ? amount
								   : "x" + StringUtilities::Grouped(static_cast<int>(std::lround(award.intValue)));
}

void RewardPicture::Show(engine::Picture& picture, std::string_view address) {
	const bool known = !address.empty() && engine::Content::Has<engine::Sprite>(address);
	picture.SetSprite(known ? address : std::string_view("present"));
}

}  // namespace game
