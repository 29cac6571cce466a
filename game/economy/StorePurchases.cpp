// What the StoreSystem buys for the player, and what it gets for free.
#include "engine/base/Clock.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/BoostersManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/profile/ShowRewardsCommand.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/LocalizationKeys.h"
#include "game/economy/StoreSystem.h"
#include "game/economy/rewards/LootBoxManager.h"
#include "game/economy/rewards/Lootbox.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "rules/Currency.h"
#include "rules/StoreResults.h"

namespace game {

using rules::AwardType;

namespace {

void TellFailure(const std::string& message) {
	DialogMenuMaster::Instance->OpenDialogSingleOption(LocalizationKeys::Instance().Failed, message);
}

}  // namespace

// --- for gems

engine::Task<std::optional<rules::ItemInstance>> StoreSystem::TryBuyStoreItem(std::string itemId, std::string storeId,
																			  int price) const {
	// The strings are taken by value, because the routine may outlive the caller's arguments
	// across the await. PlayFab compares the price sent here with the store's own and refuses the
	// purchase when they differ.
	rules::protocol::PurchaseItem request;
	request.CatalogVersion = ConstStrings::CatalogStrings::VTE_CatalogV1;
	request.ItemId = std::move(itemId);
	request.StoreId = std::move(storeId);
	request.VirtualCurrency = rules::CurrencyCodes::Gems;
	request.Price = price;
	const auto purchase = AskBackend(PlayFabBridge::AsyncPlayFabMethod(request), "Nothing was bought");
	const auto bought = co_await purchase;
	// An answer without items counts as nothing bought; of several items only the first is handed
	// back.
	if (bought.Items.empty()) co_return std::nullopt;
	co_return bought.Items.front();
}

engine::Task<std::optional<rules::ItemInstance>> StoreSystem::PurchaseGemItem(StoreItemData& row, std::string storeId) {
	// Buys a row for gems and then asks what it is worth; the cover stays until both are done.
	// `row` is written to after an await, so it must live that long: the callers pass elements of
	// StoreSystem's own lists.
	const InGameLoadingScreen::Cover cover;
	// Copied before the first await, so that the gems taken off later match the price that was
	// sent.
	const std::string itemId = row.storeItemId;
	const int price = row.storeItemPrice;
	const auto instance = co_await TryBuyStoreItem(itemId, storeId, price);
	if (!instance) {
		TellFailure("PurchaseFailed");
		co_return std::nullopt;
	}
	// Paid for, and so the player's, whatever comes next.
	DecreaseGemValue(price);
	// Asks twice at most. If neither answer comes, the row keeps the value it had and the instance
	// is still returned, since the gems are already spent.
	for (int attempt = 1; attempt <= 2; ++attempt) {
		const auto call = AskBackend(CloudFunctionsHandler::CheckoutItem(itemId), "Nobody said what it is worth");
		const auto checkout = co_await call;
		if (!checkout) continue;
		row.storeItemValue = checkout->value;
		break;
	}
	co_return instance;
}

void StoreSystem::DecreaseGemValue(int amount) {
	PlayerData::Current().DetuctGems(amount);
}

engine::Task<> StoreSystem::PurchaseMoney(int id) {
	// A reference, because PurchaseGemItem writes the value it learns into the row. at() throws on
	// an index outside the list.
	StoreItemData& row = moneyStore.at(static_cast<std::size_t>(id));
	const int price = row.storeItemPrice;
	// Ends without a word, as Store::OpenDialogGemsToCash has already told the player about
	// missing gems.
	if (!dataProxy || !dataProxy->CanAffordGems(price)) co_return;
	const auto instance = co_await PurchaseGemItem(row, moneyStoreId);
	if (!instance) co_return;

	// Read after the purchase, or it would miss what the checkout wrote.
	const int value = row.storeItemValue;
	AwardSystem::Instance->IncreaseMoney(value);
	// A pack of 1000 money for 20 gems is logged as -20 of GM and 1000 of MN.
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::GM, static_cast<float>(-price), "MoneyPack", true);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::MN, static_cast<float>(value), "MoneyPack", true);
	ShowRewardsCommand::Reveal({static_cast<float>(value), "", AwardType::Money, ""});
}

engine::Task<> StoreSystem::PurchaseBoost(int id) {
	StoreItemData& row = boostersStore.at(static_cast<std::size_t>(id));
	const int price = row.storeItemPrice;
	// No dialog comes before this purchase in the store, so a lack of gems is told here.
	if (!dataProxy || !dataProxy->CanAffordGems(price))
		co_return UIManager::OpenDialogInsufficientCurrency(rules::AwardType::Gem);
	const auto instance = co_await PurchaseGemItem(row, boostersStoreId);
	if (!instance) co_return;

	const auto value = static_cast<float>(row.storeItemValue);
	// Store::UpdateStoreBooster reads this to mark the running card and hold back the others.
	DataContainer::storeBooster = instance;
	// Without an expiration the booster ends right now, so it isn't taken for one that runs on
	// without end.
	const engine::Utc end = instance->Expiration.value_or(engine::Clock::UtcNow());
	const rules::ConsumableBoosterData booster{AwardType::StoreBooster, value, end};
	BoostersManager::Instance().AddBoosterToConsumable(booster);
	FirebaseAnalyticsClient::LogCurrencyEvent(CurrencyCode::GM, static_cast<float>(-price), "BoosterPurchse", true);
	AwardSystem::Instance->AddReward({value, "", AwardType::HyperBooster, ""}, false).ShowRewards();
}

engine::Task<> StoreSystem::PurchaseLootboxItem(int id) {
	// A copy, as nothing is written back to the row and it is read again after the await.
	const StoreItemData row = lootBoxStore.at(static_cast<std::size_t>(id));
	// The item's id must be the name of a Tier; any other id is logged and ends the purchase
	// before gems are touched.
	const auto tier = engine::EnumFromName<rules::Tier>(row.storeItemId);
	if (!tier) {
		engine::Log::Error("could not purchase loot box item as it is not initialized");
		co_return;
	}
	if (!dataProxy || !dataProxy->CanAffordGems(row.storeItemPrice))
		co_return UIManager::OpenDialogInsufficientCurrency(rules::AwardType::Gem);
	const InGameLoadingScreen::Cover cover;
	// Boxes don't go through PurchaseGemItem: OpenLootBox is told that gems pay for it, and the
	// count is lowered below only once the box has opened.
	const bool opened = co_await LootBoxManager::OpenLootBox(*tier, ConsumeLootBoxType::Gems);
	if (!opened) co_return TellFailure("PurchaseFailed");
	DecreaseGemValue(row.storeItemPrice);
	FirebaseAnalyticsClient::LogEvent(EventName::Purchased_Lootbox, {{"ItemsIDlist", row.storeItemId}}, true);
}

// --- free

void StoreSystem::BeginDay() {
	// Midnight UTC of the current day. A gift claimed at 23:50 is open again at 00:10, though only
	// 20 minutes have passed.
	const auto today = std::chrono::floor<std::chrono::days>(engine::Clock::UtcNow());
	rules::DailyGiftData& gifts = DataContainer::dailyGiftData;
	// Gifts and energy have a date each, so claiming one doesn't keep the other from being reset.
	if (gifts.claimedDate < today) gifts.claimedGifts.clear();
	if (gifts.claimedEnergyDate < today) gifts.isDailyGiftClaimed = false;
}

bool StoreSystem::HasNotifcation() {
	// Comes first, or yesterday's claims would still hide today's gift.
	BeginDay();
	return DataContainer::dailyGiftData.CanBeClaimed();
}

engine::Task<std::optional<DailyGiftTypes>> StoreSystem::ClaimDaily(rules::ClaimType claimType) {
	const auto call = AskBackend(CloudFunctionsHandler::OpenDailyGift(claimType), "Failed to get daily gift result");
	const auto result = co_await call;
	if (!result || result->dailyGiftResult.empty()) {
		TellFailure(LocalizationKeys::Instance().RetriveDataFailed);
		co_return std::nullopt;
	}

	// Reached only with a usable answer, so a failed claim settles nothing.
	SkipItOrAd::Settle(claimType, "DailyGift");
	// Only the first entry counts: its key is the kind, and its value is JSON, a reward for a box
	// and a number for the rest.
	const auto& [kind, content] = *result->dailyGiftResult.begin();
	DailyGiftTypes type = DailyGiftTypes::Common;
	if (kind == "LootBox") {
		const auto reward = engine::ParseJson<rules::LootBoxReward>(content);
		Lootbox::HandleLootBox(rules::Tier::Common, reward);
	} else {
		// Parsed as a float and cut to a whole number, so 25.0 gives 25.
		const int amount = static_cast<int>(engine::ParseJson<float>(content));
		// A kind other than "LootBox" and "Gem" is treated as energy.
		const bool gems = kind == "Gem";
		type = gems ? DailyGiftTypes::vte_dailygift_gem : DailyGiftTypes::vte_dailygift_energy;
		gems ? AwardSystem::Instance->IncreaseGems(amount) : AwardSystem::Instance->IncreaseEnergy(amount);
		ShowRewardsCommand::Reveal({static_cast<float>(amount), "", gems ? AwardType::Gem : AwardType::Energy, ""});
	}
	rules::DailyGiftData& gifts = DataContainer::dailyGiftData;
	// Noted only after the reward is given. The date goes with the list: with an old one, the next
	// BeginDay would clear this claim again.
	gifts.claimedGifts.emplace_back(engine::EnumName(type));
	gifts.claimedDate = engine::Clock::UtcNow();
	co_return type;
}

engine::Task<bool> StoreSystem::TryClaimDailyEnergy() {
	const auto call = AskBackend(CloudFunctionsHandler::GrantStoreEnergy(), "Unable to claim store energy");
	const auto result = co_await call;
	if (!result) {
		TellFailure(LocalizationKeys::Instance().RetriveDataFailed);
		co_return false;
	}
	// Flag and date are set together, since BeginDay drops the flag when the date lies before
	// today. No amount is added here; the caller learns of the success from the result.
	DataContainer::dailyGiftData.isDailyGiftClaimed = true;
	DataContainer::dailyGiftData.claimedEnergyDate = engine::Clock::UtcNow();
	engine::Log::Info("Claimed store energy successfully");
	co_return true;
}

}  // namespace game
