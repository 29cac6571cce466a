/*
 * Shows the login streak as a row of tiles and lets the player claim the next day, plainly or with
 * the ad option. Activating the object leads to Enabled, which subscribes, spawns the tiles and
 * paints them; Disabled undoes this. A claim goes to DailyLoginReward, whose events come back
 * here: one closes the menu, the others repaint it.
 */
#include "game/economy/daily/DailyRewardMenu.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/economy/daily/DailyLoginReward.h"
#include "game/economy/rewards/LevelRewardInfo.h"

namespace game {

REGISTER_COMPONENT(DailyRewardMenu);

void DailyRewardMenu::OpenMenu() {
	if (DailyLoginReward::Instance && DailyLoginReward::Instance->isClaimable) LookAhead();
}

void DailyRewardMenu::LookAhead() {
	// Enabled uses the streak without checking for it, so the menu must not open before the
	// instance exists.
	if (DailyLoginReward::Instance) Owner().SetActive(true);
}

void DailyRewardMenu::Close() {
	Owner().SetActive(false);
}

void DailyRewardMenu::OnClaimClick(bool watchAd) {
	DailyLoginReward::Instance->ClaimDailyPrize(watchAd);
}

void DailyRewardMenu::Created() {
	_claimButton->OnClick.Add(this, [this] { OnClaimClick(false); });
	_watchAdButton->OnClick.Add(this, [this] { OnClaimClick(true); });
}

void DailyRewardMenu::Enabled() {
	DailyLoginReward& streak = *DailyLoginReward::Instance;
	streak.OnClaimReady.Add(this, &DailyRewardMenu::ActiveClaim);
	streak.OnItemClaimed.Add(this, &DailyRewardMenu::OnItemClaim);
	streak.OnReset.Add(this, &DailyRewardMenu::UpdateUI);
	DrawDays();
	UpdateUI();
}

void DailyRewardMenu::Disabled() {
	// The instance can be gone by now. The tiles are destroyed in either case, because the next
	// Enabled spawns a new set.
	if (DailyLoginReward::Instance) {
		DailyLoginReward& streak = *DailyLoginReward::Instance;
		streak.OnClaimReady.RemoveAll(this);
		streak.OnItemClaimed.RemoveAll(this);
		streak.OnReset.RemoveAll(this);
	}
	for (const auto& tile : _rewards) {
		if (tile) tile->Owner().Destroy();
	}
	_rewards.clear();
}

// --- the days

void DailyRewardMenu::DrawDays() {
	const std::vector<rules::Award>& awards = DailyLoginReward::Awards();
	const int last = static_cast<int>(awards.size());
	for (int day = 1; day <= last; ++day) {
		const rules::Award& award = awards[static_cast<std::size_t>(day - 1)];
		// Days count from 1 and the list from 0; the final day gets a container of its own.
		LevelRewardInfo& tile = _levelRewardInfo->Spawn<LevelRewardInfo>(day < last ? _container : _lastContainer);
		// The flags are only a start: UpdateUI sets finish and border on all tiles right after
		// DrawDays.
		tile.Init(award, {}, day, false, false, false);
		_rewards.push_back(&tile);
	}
	if (!awards.empty()) _lastText->SetKey(engine::EnumName(awards.back().awardType));
}

void DailyRewardMenu::ActiveClaim() {
	UpdateUI();
}

void DailyRewardMenu::UpdateUI() {
	// A count of the days taken: at 3, tiles 0 to 2 are finished and tile 3 is the next one.
	const int claimed = DailyLoginReward::Instance->dailyLoginData.currentDay;
	for (int i = 0; i < static_cast<int>(_rewards.size()); ++i) {
		LevelRewardInfo& tile = *_rewards[static_cast<std::size_t>(i)];
		tile.SetFinish(i < claimed);
		tile.SetBoarder(false);
	}
	MarkNextDay();
	ActiveClaimButtons();
}

void DailyRewardMenu::MarkNextDay() {
	const auto next = static_cast<std::size_t>(DailyLoginReward::Instance->dailyLoginData.currentDay);
	// Once all days are taken the index equals the number of tiles, and no border is set.
	if (next < _rewards.size()) _rewards[next]->SetBoarder(DailyLoginReward::Instance->isClaimable);
}

void DailyRewardMenu::ActiveClaimButtons() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const bool open = DailyLoginReward::Instance->isClaimable;
	_headerText->SetKey(open ? keys.DailyRewardDescription : keys.DailyTomorrowDescription);
	_claimButton->Owner().SetActive(open);
	_watchAdButton->Owner().SetActive(open);
	_timer->SetActive(!open);
	const bool hasSkipIts = PlayerData::Current().CanAffordSkipIts();
	_watchAdText->SetText("x2 " +
						  StringUtilities::GetSpriteHTML(hasSkipIts ? HtmlSprites::SkipIts : HtmlSprites::WatchAd));
}

void DailyRewardMenu::Frame() {
	const DailyLoginReward& streak = *DailyLoginReward::Instance;
	// The countdown is hidden while an award can be claimed, so there is nothing to update.
	if (streak.isClaimable) return;
	const auto left = streak.dailyLoginData.activationDay - engine::Clock::UtcNow();
	_timerText->SetText(
		StringUtilities::GetTimeString(std::chrono::duration_cast<std::chrono::seconds>(left), "{0:D2}h {1:D2}m"));
}

}  // namespace game
