/*
 * Fills a tile for one level or day: the border, finish and lock states, the main award, and small
 * slots for extras. The award's type decides which part of the tile is used, and the setters can
 * change the states later without a new Init.
 */
#include "game/economy/rewards/LevelRewardInfo.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Picture.h"
#include "game/economy/rewards/RewardPicture.h"

namespace game {

using rules::AwardType;

REGISTER_COMPONENT(LevelRewardInfo);

namespace {

// Parts that a tile lacks are skipped, so one class serves tiles with different parts.
void Show(engine::Object* part, bool on) {
	if (part) part->SetActive(on);
}

}  // namespace

void LevelRewardInfo::Init(const rules::Award& award, const std::vector<rules::Award>& extras, int level, bool finish,
						   bool isLock, bool activeBoarder) {
	SetBoarder(activeBoarder);
	SetFinish(finish);
	SetLock(isLock);
	// The text's own variable decides between level and day, so callers pass just a number.
	_levelText->SetVariable(_levelText->HasVariable("LV") ? "LV" : "DY", level);

	switch (award.awardType) {
		case AwardType::Customization:
		case AwardType::LootBox:
		case AwardType::Tools:
			RewardPicture::Show(*_rewardItemImage, RewardPicture::AddressOf(award));
			Show(&_rewardItemImage->Owner(), true);
			break;
		case AwardType::PlayerTitle: ShowTitle(award, finish); break;
		// These types show no main picture or amount; the tile still gets its states, number and
		// extras.
		case AwardType::CheckInBooster:
		case AwardType::LeaderboardTrophy:
		case AwardType::Xp:
		case AwardType::StoreBooster: break;
		default: ShowAmount(award);
	}

	// Stops at the shorter list: with three extras and two slots, the third isn't shown.
	for (std::size_t i = 0; i < std::min(extras.size(), extraRewardsUI.size()); ++i) {
		RewardPicture::Show(*extraRewardsUI[i].rewardImage, RewardPicture::AddressOf(extras[i]));
		extraRewardsUI[i].rewardText->SetText(RewardPicture::AmountOf(extras[i]));
		Show(extraRewardsUI[i].rewardObj, true);
	}
}

void LevelRewardInfo::ShowAmount(const rules::Award& award) {
	RewardPicture::Show(*_levelRewardUI.rewardImage, RewardPicture::AddressOf(award));
	_levelRewardUI.rewardText->SetText(RewardPicture::AmountOf(award));
	Show(_levelRewardUI.rewardObj, true);
}

void LevelRewardInfo::ShowTitle(const rules::Award& award, bool finish) {
	if (!_titleRewardUI.rewardObj) return;
	RewardPicture::Show(*_titleRewardUI.rewardImage, award.stringValue);
	// One string serves both as the picture's address and as the key of the text.
	_titleRewardUI.rewardText->Get<engine::LocalizedText>()->SetKey(award.stringValue);
	Show(_titleRewardUI.rewardObj, true);
	Show(_shineUI, !finish);
}

void LevelRewardInfo::SetBoarder(bool on) {
	Show(_boarder, on);
}
void LevelRewardInfo::SetLock(bool on) {
	Show(_lockUI, on);
}
void LevelRewardInfo::SetFinish(bool on) {
	Show(_finishUI, on);
}
void LevelRewardInfo::ViewGiftBanner() {
	Show(_hiddenImage, true);
}

}  // namespace game
