/*
 * Runs the panel where the player takes the day's gifts and energy. It is drawn anew from
 * DataContainer::dailyGiftData when it is enabled and after a gift claim, so that record, not the
 * widgets, holds the truth. A click first passes ConnectionValidator and then starts a coroutine,
 * which takes the one turn of claiming_, asks for a payment where one is due, calls the backend
 * and redraws. Gifts and energy share that turn, so no two claims overlap. Frame only keeps the
 * countdown to the next day current.
 */
#include "game/economy/daily/DailyGiftUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/PulseAnimation.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/Energy.h"
#include "rules/GrantEnergyRequest.h"
#include "rules/Results.h"

namespace game {

using rules::ClaimType;

REGISTER_COMPONENT(DailyGiftUI);

namespace {

// How it is paid: nothing, a skip-it, or a look at an advertisement.
void ShowPrice(engine::LocalizedText& text, const std::string& what, bool free) {
	if (free) return text.SetKey(LocalizationKeys::Instance().Free);
	// Cleared first, because the label is then written directly and not through a localization
	// key.
	text.Clear();
	text.Get<engine::Label>()->SetText(engine::Localization::Get().Text("GameStrings", what) + "  " +
									   SkipItOrAd::Sign());
}

void Announce() {
	GlobalEventSystem::Instance->CallEvent(GEvent::StoreNotificationEvent);
}

// Both callers come here only after the claim has succeeded; nothing in here checks that.
void GiveEnergy(int amount) {
	AwardSystem::Instance->IncreaseEnergy(amount);
	ShowRewardsCommand::Reveal({static_cast<float>(amount), "", rules::AwardType::Energy, ""});
}

}  // namespace

void DailyGiftUI::Created() {
	claimDailyGiftButton->OnClick.Add(this, &DailyGiftUI::OnClaimDailyGiftClicked);
	claimEnergyButton->OnClick.Add(this, &DailyGiftUI::ClaimExtraEnergy);
}

void DailyGiftUI::InitializeDailyGiftUI() {
	// Must come before anything else here, as all that follows reads the day's record.
	StoreSystem::BeginDay();
	const std::vector<std::string>& claimed = DataContainer::dailyGiftData.claimedGifts;
	// Gifts are recorded by the name of their enum value, so renaming a value would make an
	// earlier claim unrecognisable. With only Common in the list, the loot box is hidden while gem
	// and energy stay.
	const auto isLeft = [&](DailyGiftTypes type) {
		return std::ranges::find(claimed, engine::EnumName(type)) == claimed.end();
	};
	energyReward->SetActive(isLeft(DailyGiftTypes::vte_dailygift_energy));
	gemReward->SetActive(isLeft(DailyGiftTypes::vte_dailygift_gem));
	lootBoxReward->SetActive(isLeft(DailyGiftTypes::Common));
	UpdateFreeGiftButton();
	UpdateFreeEnergyButton();
	UpdateTimerText();
}

void DailyGiftUI::UpdateFreeGiftButton() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	// The number of names in the list is the number of gifts taken: with three a day and one name
	// the text is 1/3 and the button works, at 3/3 it is locked.
	const std::size_t taken = DataContainer::dailyGiftData.claimedGifts.size();
	const bool left = taken < StoreSystem::GiftsADay;
	claimDailyGiftButton->SetInteractable(left);
	dailyGiftButtonShine->SetEnabled(left);
	dailyGiftAttempts->SetText(fmt::format("{}/{}", taken, StoreSystem::GiftsADay));
	possibleRewardsText->SetKey(left ? keys.PossibleRewardsStore : keys.PossibleRewardsStoreAfterClaim);
	ShowPrice(*dailyGiftClaimText, keys.UseDailyGift, false);
}

void DailyGiftUI::UpdateFreeEnergyButton() {
	// Despite its name this flag stands for the free energy; the gifts are counted by
	// claimedGifts.
	const bool free = !DataContainer::dailyGiftData.isDailyGiftClaimed;
	energyAmountText->SetText(fmt::format("+{}", free ? rules::Energy::AdGrant : rules::Energy::StoreGrant));
	ShowPrice(*dailyEnergyClaimText, LocalizationKeys::Instance().Claim, free);
	energyButtonShine->SetActive(free);
	// The parent is switched, so that the whole timer box goes and not just its text. While energy
	// is free there is nothing to wait for.
	energyTimerText->Owner().Parent()->SetActive(!free);
}

void DailyGiftUI::Frame() {
	UpdateTimerText();
}

void DailyGiftUI::UpdateTimerText() {
	const engine::Utc now = engine::Clock::UtcNow();
	// The day ends at midnight UTC, whatever the player's time zone. At 21:30 UTC, 2 hours and 30
	// minutes are left; exactly at midnight it is a full 24 hours.
	const auto left = std::chrono::floor<std::chrono::days>(now) + std::chrono::days(1) - now;
	const std::string text =
		StringUtilities::GetTimeString(std::chrono::duration_cast<std::chrono::seconds>(left), "{0:D2}h {1:D2}m");
	// This runs each frame, but the text has no seconds and changes once a minute, so the labels
	// are left alone in between.
	if (text == shownTime_) return;
	shownTime_ = text;
	dailyGiftNextReset->SetText(text);
	energyTimerText->SetVariable("T", text);
}

// --- gifts

void DailyGiftUI::OnClaimDailyGiftClicked() {
	if (ConnectionValidator::Require(this, &DailyGiftUI::OnClaimDailyGiftClicked)) ClaimDailyGift();
}

engine::Task<> DailyGiftUI::ClaimDailyGift() {
	// The turn is held until the coroutine ends, through the choice and the backend call. A second
	// click meanwhile gets an empty turn and returns at once.
	const OneAtATime::Turn turn = claiming_.Take();
	if (!turn) co_return;
	const auto choice = SkipItOrAd::Choose(*this);
	const std::optional<ClaimType> claimType = co_await choice;
	if (claimType) {
		const InGameLoadingScreen::Cover cover;
		co_await StoreSystem::Instance->ClaimDaily(*claimType);
	}
	// Also done when the player chose nothing or the claim failed, so the panel shows the record
	// as it stands.
	InitializeDailyGiftUI();
	Announce();
}

// --- energy: free once a day, then for a skip-it or an advertisement

void DailyGiftUI::ClaimExtraEnergy() {
	if (!ConnectionValidator::Require(this, &DailyGiftUI::ClaimExtraEnergy)) return;
	DataContainer::dailyGiftData.isDailyGiftClaimed ? PayForEnergy() : ClaimFreeEnergy();
}

// Keeps its turn while GrantEnergy runs. GrantEnergy therefore takes none itself: it would be
// refused.
engine::Task<> DailyGiftUI::PayForEnergy() {
	const OneAtATime::Turn turn = claiming_.Take();
	if (!turn) co_return;
	const auto choice = SkipItOrAd::Choose(*this, SkipItOrAd::Gain::Energy);
	const std::optional<ClaimType> claimType = co_await choice;
	if (claimType) co_await GrantEnergy(*claimType);
}

engine::Task<> DailyGiftUI::ClaimFreeEnergy() {
	const OneAtATime::Turn turn = claiming_.Take();
	if (!turn) co_return;
	bool claimed = false;
	{
		// The inner block ends the cover before the energy is revealed, so the loading screen does
		// not lie over the reward.
		const InGameLoadingScreen::Cover cover;
		claimed = co_await StoreSystem::Instance->TryClaimDailyEnergy();
	}
	if (claimed) GiveEnergy(rules::Energy::AdGrant);
	UpdateFreeEnergyButton();
	Announce();
}

// The caller must hold the turn. On a failed call the player gets a dialog but no energy, and
// Settle is not reached; it runs only once the backend has granted the energy.
engine::Task<> DailyGiftUI::GrantEnergy(ClaimType claimType) {
	std::optional<rules::ResultBase> result;
	{
		const InGameLoadingScreen::Cover cover;
		const auto call = AskBackend(CloudFunctionsHandler::GrantEnergyAd(claimType, rules::GrantEnergyRequest::Store),
									 "No energy was granted");
		result = co_await call;
	}
	if (!result) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
		co_return;
	}
	GiveEnergy(rules::Energy::StoreGrant);
	SkipItOrAd::Settle(claimType, "GrantEnergy");
	UpdateFreeEnergyButton();
}

}  // namespace game
