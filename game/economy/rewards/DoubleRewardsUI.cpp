#include "game/economy/rewards/DoubleRewardsUI.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/StringUtilities.h"
#include "game/economy/counters/CurrencyInfo.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/LocalizationKeys.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

using rules::AwardType;
using rules::ClaimType;

REGISTER_COMPONENT(DoubleRewardsUI);

namespace {

constexpr int skipItsCost = 1;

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
	watchAdButton->Owner().SetActive(true);
	const bool hasSkipIts = GameManager::Instance->PlayerData.CanAffordSkipIts();
	watchAdText->SetText("x2 " +
						 StringUtilities::GetSpriteHTML(hasSkipIts ? HtmlSprites::SkipIts : HtmlSprites::WatchAd));
	for (const rules::Award& award : awards) {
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
	if (claimed_) return End();
	if (claiming_) return;
	if (!isDouble) return void(Claim(ClaimType::Normal));
	if (GameManager::Instance->PlayerData.CanAffordSkipIts()) return void(Claim(ClaimType::SkipIts));
	claiming_ = true;
	const auto self = engine::Ref(this);
	AdsHandler::ShowRewardedAd(
		[self] {
			FirebaseAnalyticsClient::LogAdEvent();
			if (!self) return;
			self->claiming_ = false;
			self->Claim(ClaimType::WatchAd);
		},
		[self] {
			if (self) self->claiming_ = false;
		});
}

engine::Task<> DoubleRewardsUI::Claim(ClaimType claimType) {
	if (!ConnectionValidator::IsPlayerConnected()) {
		GameManager::Instance->OnConnectionFailed();
		co_return;
	}
	claiming_ = true;
	bool done = false;
	{
		const InGameLoadingScreen::Cover cover;
		try {
			done = co_await onClaimDouble(claimType);
		} catch (const std::exception& error) {
			engine::Log::Warning("The reward was not claimed: {}", error.what());
		}
	}
	claiming_ = false;
	if (!done) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.RetriveDataFailed);
		co_return;
	}
	claimed_ = true;
	if (claimType == ClaimType::Normal) co_return End();
	if (claimType == ClaimType::SkipIts) {
		GameManager::Instance->PlayerData.DetuctSkipIts(skipItsCost);
		GameManager::Instance->CallSkipitChanged();
		FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::SK, -skipItsCost, "ClaimDoubleReward", true);
	}
	watchAdButton->Owner().SetActive(false);
	Run(ShowDoubled());
}

engine::Routine DoubleRewardsUI::ShowDoubled() {
	for (const auto& row : _currencyItems) {
		if (row) row->ShowDoubleRewardsAnimation();
		co_await engine::Seconds(0.3);
	}
}

void DoubleRewardsUI::End() {
	for (const auto& row : _currencyItems) {
		if (row) row->Owner().Destroy();
	}
	_currencyItems.clear();
	onClaimDouble = {};
	Owner().SetActive(false);
	if (const auto end = std::exchange(onEnd_, {})) end();
}

}  // namespace game
