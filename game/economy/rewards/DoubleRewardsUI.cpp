/*
 * Lists the awards that can be doubled and books the claim with the backend, plain or doubled. A
 * click leads to Claim, directly or after the choice between skip-it and ad, and from there to
 * Book. Success closes the screen at once or, when doubled, after one more click; failure offers a
 * retry. The ways out meet in End, which clears the rows and calls back.
 */
#include "game/economy/rewards/DoubleRewardsUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/AskBackend.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/economy/counters/CurrencyInfo.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

using rules::AwardType;
using rules::ClaimType;

REGISTER_COMPONENT(DoubleRewardsUI);

namespace {

// Also when the screen has closed by then.
engine::Task<bool> Book(AwardSystem::ClaimDouble claimDouble, ClaimType claimType) {
	// The function is a parameter by value, so the coroutine owns it and the booking can go on
	// after End has emptied the member.
	const auto claim = AskBackend(claimDouble(claimType), "The reward was not claimed");
	const bool done = co_await claim;
	// Settled only once the backend has agreed, so a failed claim settles nothing.
	if (done) SkipItOrAd::Settle(claimType, "ClaimDoubleReward");
	co_return done;
}

bool CanBeDoubled(AwardType type) {
	return type == AwardType::Money || type == AwardType::Gem || type == AwardType::Energy ||
		   type == AwardType::Follower || type == AwardType::SkipIts;
}

}  // namespace

void DoubleRewardsUI::Created() {
	claimButton->OnClick.Add(this, [this] { OnClaimClick(false); });
	watchAdButton->OnClick.Add(this, [this] { OnClaimClick(true); });
}

void DoubleRewardsUI::Show(const std::vector<rules::Award>& awards, AwardSystem::ClaimDouble claimDouble,
						   std::function<void()> onEnd) {
	Owner().SetActive(true);
	onClaimDouble = std::move(claimDouble);
	onEnd_ = std::move(onEnd);
	claimed_ = false;
	title->SetKey("DoubleRewards");
	watchAdButton->Owner().SetActive(true);
	watchAdText->SetText("x2 " + SkipItOrAd::Sign());
	for (const rules::Award& award : awards) {
		// Left out of the list only; the claim itself doesn't depend on the rows.
		if (!CanBeDoubled(award.awardType)) continue;
		CurrencyInfo& row = currencyRow->Spawn<CurrencyInfo>(currencyContainer);
		row.SetReward(ConstStrings::SpriteKeys::GetSpriteKey(award.awardType), static_cast<int>(award.intValue));
		_currencyItems.push_back(&row);
	}
	Run(SlideIn());
}

engine::Routine DoubleRewardsUI::SlideIn() {
	for (const auto& row : _currencyItems) {
		if (row) row->Animate();
		co_await engine::Seconds(delayCurrency);
	}
}

void DoubleRewardsUI::OnClaimClick(bool isDouble) {
	// After a doubled claim the claim button stays, and now just closes the screen.
	if (claimed_) return End();
	if (claiming_.IsTaken()) return;
	isDouble ? void(ClaimDoubled()) : void(Claim(ClaimType::Normal));
}

engine::Task<> DoubleRewardsUI::ClaimDoubled() {
	OneAtATime::Turn turn = claiming_.Take();
	if (!turn) co_return;
	const auto choice = SkipItOrAd::Choose(*this);
	const std::optional<ClaimType> claimType = co_await choice;
	// Claim takes a turn itself and would return at once if this one were still held. Without a
	// choice the screen stays open for another click.
	turn.reset();
	if (claimType) Claim(*claimType);
}

engine::Task<> DoubleRewardsUI::Claim(ClaimType claimType) {
	const OneAtATime::Turn turn = claiming_.Take();
	if (!turn) co_return;
	const engine::Task<bool> claim = Book(onClaimDouble, claimType);
	{
		// The block ends the cover before a dialog opens or the screen closes.
		const InGameLoadingScreen::Cover cover;
		const engine::Wait answered = cover.Until(claim);
		co_await answered;
	}
	// The wait can end before the answer is there; the screen then closes without knowing the
	// outcome.
	if (!claim.IsDone()) co_return GiveUp();
	if (!claim.Result()) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		// Retry repeats the same claim type, so the player needn't choose again.
		DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Error, keys.RetriveDataFailed,
														   {this, &DoubleRewardsUI::Claim, claimType},
														   {this, &DoubleRewardsUI::GiveUp}, keys.Retry);
		co_return;
	}
	claimed_ = true;
	if (claimType == ClaimType::Normal) co_return End();
	watchAdButton->Owner().SetActive(false);
	title->SetKey("RewardsDoubled");
	Run(ShowDoubled());
}

engine::Routine DoubleRewardsUI::ShowDoubled() {
	for (const auto& row : _currencyItems) {
		if (row) row->ShowDoubleRewardsAnimation();
		co_await engine::Seconds(0.3);
	}
}

// Whoever offered it keeps it for another time, or the backend's answer is still to come.
void DoubleRewardsUI::GiveUp() {
	AwardSystem::Instance->SetAutoShowSprite(false);
	End();
}

void DoubleRewardsUI::End() {
	for (const auto& row : _currencyItems) {
		if (row) row->Owner().Destroy();
	}
	_currencyItems.clear();
	onClaimDouble = {};
	Owner().SetActive(false);
	// Emptied before the call, so that a callback which shows the screen again keeps the new one
	// it sets.
	if (const auto end = std::exchange(onEnd_, {})) end();
}

}  // namespace game
