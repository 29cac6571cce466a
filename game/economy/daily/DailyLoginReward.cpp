/*
 * Keeps the login streak and claims its daily award. Two flags carry the state: isWaiting until
 * the next day begins, isClaimable from then until the claim succeeds; Frame makes the change
 * while the game runs, Init at the start. A claim goes through ClaimDailyPrize to CallClaim,
 * directly or after the choice of payment in ClaimDoubled. The streak itself lies in
 * DataContainer, to which dailyLoginData is a reference, so a change here is seen by others at
 * once.
 */
#include "game/economy/daily/DailyLoginReward.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/GameManager.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/CloudMessagingHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/DailyResults.h"

namespace game {

using rules::ClaimType;

REGISTER_COMPONENT(DailyLoginReward);

void DailyLoginReward::Created() {
	// The first one stays; a later duplicate destroys its owner before it touches the streak or
	// schedules a reminder.
	if (Instance) return Owner().Destroy();
	Instance = this;
	Init();
}

void DailyLoginReward::Init() {
	isClaimable = DaysSinceActivation() > 0;
	// A full streak starts over only when the next day can be claimed. After the seventh claim
	// currentDay stays 7 for the rest of that day, and then goes back to 0.
	if (IsMissed() || (isClaimable && dailyLoginData.currentDay >= maxRewardsNumbers)) ResetStreak();
	isWaiting = !isClaimable;
	if (isWaiting) RemindTomorrow();
}

void DailyLoginReward::ResetStreak() {
	// Counted from the start of today, so the first award can be had on the same day.
	dailyLoginData = {0, std::chrono::floor<std::chrono::days>(engine::Clock::UtcNow())};
}

bool DailyLoginReward::IsMissed() const {
	return dailyLoginData.IsMissed(engine::Clock::UtcNow());
}

double DailyLoginReward::DaysSinceActivation() const {
	using Days = std::chrono::duration<double, std::chrono::days::period>;
	// Fractions count: six hours after activationDay this gives 0.25, which is already claimable.
	// Before that day it is negative.
	return Days(engine::Clock::UtcNow() - dailyLoginData.activationDay).count();
}

const std::vector<rules::Award>& DailyLoginReward::Awards() {
	static const std::vector<rules::Award> none;
	const auto& days = GameManager::Instance->DailyLoginAwardContainer.dailyAwards;
	// Only the first entry of dailyAwards is used; without one the list is empty rather than an
	// error.
	return days.empty() ? none : days.front().awards;
}

void DailyLoginReward::Frame() {
	// Not during a claim, whose answer is about to replace the streak.
	if (isClaimable && !claiming_.IsTaken() && IsMissed()) {
		ResetStreak();
		OnReset();
	}
	// The day has turned while the game was running. Clearing isWaiting makes this fire once for
	// each wait.
	if (isWaiting && DaysSinceActivation() > 0) {
		isClaimable = true;
		isWaiting = false;
		if (dailyLoginData.currentDay >= maxRewardsNumbers) ResetStreak();
		OnClaimReady();
	}
}

void DailyLoginReward::ClaimDailyPrize(bool watchAd) {
	if (!ConnectionValidator::Require(this, &DailyLoginReward::ClaimDailyPrize, watchAd)) return;
	if (!isClaimable || claiming_.IsTaken()) return;
	watchAd ? void(ClaimDoubled()) : void(CallClaim(ClaimType::Normal));
}

engine::Task<> DailyLoginReward::ClaimDoubled() {
	const auto choice = SkipItOrAd::Choose(*this);
	const std::optional<ClaimType> claimType = co_await choice;
	// CallClaim takes the turn itself, so none may be held here.
	if (claimType) CallClaim(*claimType);
}

engine::Task<> DailyLoginReward::CallClaim(ClaimType claimType) {
	const OneAtATime::Turn turn = claiming_.Take();
	if (!turn) co_return;
	const InGameLoadingScreen::Cover cover;
	const auto call = AskBackend(CloudFunctionsHandler::ClaimDailyLogin(claimType), "The daily reward was not claimed");
	const auto result = co_await call;
	if (!result) {
		DialogMenuMaster::Instance->OpenDialogSingleOption(LocalizationKeys::Instance().Failed,
														   LocalizationKeys::Instance().RetriveDataFailed);
		co_return;
	}

	isClaimable = false;
	isWaiting = true;
	RemindTomorrow();
	// Has to run before the new data is stored, as it finds the old award through the old
	// currentDay.
	RemoveLastBooster();
	dailyLoginData = result->dailyLoginData;

	AwardSystem& awards = *AwardSystem::Instance;
	awards.HandleAddReward(result->award, false).ShowRewards();
	awards.Redeem(result->award);
	SkipItOrAd::Settle(claimType, "ClaimDailyLogin");
	GlobalEventSystem::Instance->CallEvent(GEvent::DailyLoginClaimed);
	OnItemClaimed();
}

// A day's booster lasts until the next claim.
void DailyLoginReward::RemoveLastBooster() {
	const auto day = static_cast<std::size_t>(dailyLoginData.currentDay);
	// currentDay counts the claimed days, so after three the last award is at index 2. At 0 there
	// is nothing to remove.
	if (day < 1 || day > Awards().size()) return;
	const rules::Award& last = Awards()[day - 1];
	AwardSystem::Instance->RemoveBoost(last.awardType, last.intValue);
	// For a value of 30 both 30 and 60 are removed, since the streak does not record which was
	// given.
	AwardSystem::Instance->RemoveBoost(last.awardType, last.intValue * 2);  // it may have been doubled
}

void DailyLoginReward::RemindTomorrow() {
	const engine::Utc midnight = std::chrono::floor<std::chrono::days>(engine::Clock::UtcNow()) + std::chrono::days(1);
	CloudMessagingHandler::SchudeleNotification("Claim Daily login", "Collect your reward", midnight);
}

}  // namespace game
