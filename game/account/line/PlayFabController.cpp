/*
 * Turns what the player does into backend requests and brings the answers into the profile that
 * GameManager holds. Stored choices and purchases go through PlayFabBridge; missions, objectives
 * and other players' profiles go through CloudFunctionsHandler. The shop purchases build a request
 * and meet in Buy, which then has UpdatePlayerMoney fetch the balances. Failures are mostly logged
 * and become false or an empty result, so a caller has to look at what it gets back.
 */
#include "game/account/line/PlayFabController.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/CloudFunctionsHandler.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/CurrencyData.h"
#include "game/account/profile/CurrencyForumlas.h"
#include "game/account/profile/EnergySystem.h"
#include "game/account/profile/GameManager.h"
#include "game/core/events/EventQueue.h"
#include "game/core/kinds/Equipment.h"
#include "game/core/kinds/LeaderBoardPlayerData.h"
#include "game/core/kinds/ShopItems.h"
#include "rules/Currency.h"
#include "rules/DailyResults.h"
#include "rules/DataKeys.h"
#include "rules/Energy.h"
#include "rules/MissionResults.h"
#include "rules/PlayerResults.h"

namespace game {

using namespace rules::protocol;
using Keys = rules::PlayerDataKeys;

namespace {

constexpr const char* WholeRecordKey = "PlayerData";
constexpr auto RechargeSeconds = static_cast<int>(rules::Energy::RechargeTime.count());

GameManager& Manager() {
	return *GameManager::Instance;
}

// A currency that the answer doesn't list counts as 0.
int Balance(const UserInventory& inventory, const char* code) {
	const auto found = inventory.currencies.find(code);
	return found == inventory.currencies.end() ? 0 : found->second;
}

// Fills in what the shop purchases share: the current catalogue version and payment in Money. An
// item "Sneakers" at 300 becomes a request for that id, with 300 as the price the player was
// shown.
PurchaseItem ForMoney(const std::string& id, int price) {
	return {DataContainer::GetCatalogVersion(), id, rules::CurrencyCodes::Money, price, {}};
}

}  // namespace

// Nobody waits for the task. That loses no error, because SavePlayerData logs its own.
void PlayFabController::UpdatePlayfabPlayerData(const std::string& key, const engine::Json& value) {
	SavePlayerData(std::map<std::string, std::string>{{key, engine::JsonText(value)}});
}

// Catches and logs failures itself, so a caller that awaits it learns when the attempt is over,
// but not whether the data was stored.
engine::Task<> PlayFabController::SavePlayerData(std::map<std::string, std::string> data) {
	const UpdateUserData request{{data.begin(), data.end()}};
	try {
		co_await PlayFabBridge::AsyncPlayFabMethod(request);
		engine::Log::Info("updated user data successfuly");
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
}

// The whole record goes under one key as a single JSON text, so each save replaces all of its
// fields together.
engine::Task<> PlayFabController::SavePlayerData(const PlayFabCustomData& data) {
	return SavePlayerData(std::map<std::string, std::string>{{WholeRecordKey, engine::ToJsonText(data)}});
}

engine::Task<> PlayFabController::UpdatePlayerEquipedItems() {
	return SavePlayerData(Manager().GetCurrentCustomData());
}

engine::Task<bool> PlayFabController::ChangePlayerName(std::string displayName) {
	const UpdateDisplayName request{std::move(displayName)};
	try {
		const UpdatedDisplayName answer = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		// The name in the answer counts, not the one that was asked for; the profile and the
		// listeners of NameChanged get the same one.
		Manager().PlayerData.playerName = answer.displayName;
		Manager().NameChanged(answer.displayName);
	} catch (const PlayFabException& error) {
		// Only a refusal becomes false. Other exceptions, such as a time-out, go on to whoever
		// awaits the task.
		engine::Log::Info("The name was refused: {}", error.what());
		co_return false;
	}
	co_return true;
}

void PlayFabController::ConsumeEnergy(rules::MissionDifficulty difficulty) {
	// Taken before the backend is asked, so that the display changes at once. A local game ends
	// here; otherwise the total in the answer later replaces this figure.
	Manager().PlayerData.energy -= CurrencyForumlas::GetMissionEnergy(difficulty);
	Manager().CallEnergyChange();
	if (Manager().isLocal) return;

	// The time is captured while the call is being made, so the answer can tell how long it was on
	// its way.
	CloudFunctionsHandler::MissionAccepted(
		[asked = engine::Clock::UtcNow()](const rules::MissionAcceptedResultBase& result) {
			if (result.ResponseCode != 200) {
				engine::Log::Info("Insuffiecient energy to accept the mission");
				return;
			}
			engine::Log::Info("Subtracted: {} from total energy: {}", result.EnergyAmount, result.TotalEnergy);
			// Overwrites the guess instead of subtracting again. With 30 before and a cost of 5,
			// the display already shows 25, and a total of 25 in the answer leaves it there.
			Manager().PlayerData.energy = result.TotalEnergy;
			Manager().CallEnergyChange();
			// A backend that heard of it late began to count only then.
			const bool wasFull = result.TotalEnergy + result.EnergyAmount >= rules::Energy::MaxEnergy;
			// TotalEnergy plus EnergyAmount is what the player had before. If the maximum were 50,
			// a total of 45 after paying 5 would mean that it was full. Only then does the
			// recharge begin with this mission; an energy store that was already short had its
			// countdown running. An answer within 5 seconds leaves the countdown alone.
			const bool isLate = engine::Clock::UtcNow() - asked > std::chrono::seconds(5);
			if (wasFull && isLate) EnergySystem::Instance->SetSecondsToRecharge(RechargeSeconds);
		},
		{}, difficulty);
}

// Replaces the local balances with the backend's. Failures are logged here, so callers such as Buy
// may drop the task.
engine::Task<> PlayFabController::UpdatePlayerMoney() {
	try {
		const UserInventory answer = co_await PlayFabBridge::AsyncPlayFabMethod(GetUserInventory{});
		// What is still to be celebrated would be counted twice.
		const bool isAhead = AwardSystem::Instance && AwardSystem::Instance->IsOwing();
		// Asked after the answer has come, because awards may have queued up during the wait.
		// Leaving here skips the recharge time as well as the balances.
		if (isAhead || EventQueue::Instance->Waiting() > 0) co_return;
		using Codes = rules::CurrencyCodes;
		const CurrencyData currencies{Balance(answer, Codes::Energy), Balance(answer, Codes::Money),
									  Balance(answer, Codes::Experience), Balance(answer, Codes::Followers)};
		Manager().SetCurrencyChanges(currencies);
		EnergySystem::Instance->SetSecondsToRecharge(answer.rechargeTimes.at(Codes::Energy).SecondsToRecharge);
	} catch (const std::exception&) {
		engine::Log::Error("Failed to retrieve currency data");
	}
}

engine::Task<bool> PlayFabController::DeductSkippits() {
	const auto call = AskBackend(CloudFunctionsHandler::DeductSkippits(), "No skip-it was taken");
	const auto result = co_await call;
	co_return result.has_value();
}

// An owned item gives a finished task with false, and no request is sent. A `request` from the
// caller replaces the usual one for Money, so the same check and the same follow-up serve
// purchases on other terms.
engine::Task<bool> PlayFabController::BuyInventoryItem(const ShopItem& shopItem, std::function<void()> callback,
													   std::optional<Purchase> request) {
	if (Manager().PlayerData.CheckIfItemOwned(shopItem.cusType, shopItem.id)) return engine::DoneTask(false);
	return Buy(request ? *request : GetCustomizationPurchaseItemRequest(shopItem), std::move(callback));
}

engine::Task<bool> PlayFabController::BuyInventoryHouseItem(const ShopHouseItem& item, std::function<void()> callback) {
	if (Manager().PlayerData.CheckIfHouseItemOwned(item.houseType, item.id)) return engine::DoneTask(false);
	return Buy(GetHouseCustomizationPurchaseItemRequest(item), std::move(callback));
}

engine::Task<bool> PlayFabController::BuyInventoryCarItem(const CarShopItem& item, std::function<void()> callback) {
	if (Manager().PlayerData.CheckIfCarOwned(item.address)) return engine::DoneTask(false);
	return Buy(GetCarPurchaseItemRequest(item), std::move(callback));
}

// Has no check for ownership, unlike the purchases above, so the same throwable can be bought
// again and again.
engine::Task<bool> PlayFabController::BuyThrowableItem(const Equipment& equipment, std::function<void()> callback) {
	return Buy(GetThrowablePurchaseItemRequest(equipment), std::move(callback));
}

// The common end of the shop purchases: sends the request, starts the refresh of the balances and
// tells the caller whether anything was granted. A refusal gives false with neither refresh nor
// callback; other exceptions reach the awaiting caller.
engine::Task<bool> PlayFabController::Buy(Purchase request, std::function<void()> callback) {
	bool granted = false;
	try {
		const PurchaseItemResult answer = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		// An accepted purchase with an empty item list counts as not granted.
		granted = !answer.Items.empty();
	} catch (const PlayFabException& error) {
		engine::Log::Info("\"{}\" was not sold: {}", request.ItemId, error.what());
		co_return false;
	}
	// Started, not awaited: the callback below can run before the new balances are there, so it
	// must not count on them.
	UpdatePlayerMoney();
	if (granted && callback) callback();
	co_return granted;
}

// Goes through a cloud function instead of Buy: no price is sent, and the balances aren't fetched
// afterwards.
engine::Task<bool> PlayFabController::BuyTutorialInventoryItem(std::vector<std::string> itemsId) {
	const auto result =
		co_await CloudFunctionsHandler::GrantItemShards(DataContainer::GetCatalogVersion(), std::move(itemsId));
	co_return CloudFunctionsHandler::Succeeded(result);
}

// Pays 20 Gems, not Money, and doesn't pass through Buy. A request that returns without an
// exception counts as success; a refusal or a time-out gives false.
engine::Task<bool> PlayFabController::TryBuyRefreshMission() {
	const Purchase request{DataContainer::GetCatalogVersion(), "Missions_Refresh", rules::CurrencyCodes::Gems, 20, {}};
	try {
		co_await PlayFabBridge::AsyncPlayFabMethod(request);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		co_return false;
	}
	co_return true;
}

PurchaseItem PlayFabController::GetCustomizationPurchaseItemRequest(const ShopItemBase& item) {
	return ForMoney(item.id, item.price);
}

PurchaseItem PlayFabController::GetHouseCustomizationPurchaseItemRequest(const ShopItemBase& item) {
	return ForMoney(item.id, item.price);
}

// A car goes by its address, which is also what BuyInventoryCarItem checks ownership with. The two
// must stay the same.
PurchaseItem PlayFabController::GetCarPurchaseItemRequest(const CarShopItem& item) {
	return ForMoney(item.address, item.price);
}

// Throwables are sold under their Name, so renaming one changes which catalogue item is asked for.
PurchaseItem PlayFabController::GetThrowablePurchaseItemRequest(const Equipment& equipment) {
	return ForMoney(equipment.Name, equipment.price);
}

engine::Task<bool> PlayFabController::UpdateDailyObjective(std::string dailyObjective) {
	try {
		const auto result = co_await CloudFunctionsHandler::UpdateDailyObjective(std::move(dailyObjective));
		// The result may be empty, so it is tested before its message is read.
		if (result)
			engine::Log::Info("daily objective message is:{} response code is:{}", result->message,
							  result->responseCode);
		co_return CloudFunctionsHandler::Succeeded(result);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return false;
}

// Gives a value only for a claim that succeeded. A refusal, a missing result and an exception look
// alike to the caller: empty.
engine::Task<std::optional<rules::ClaimDailyObjectiveResult>> PlayFabController::ClaimDailyObjective(
	std::string dailyObjective) {
	std::optional<rules::ClaimDailyObjectiveResult> claimed;
	try {
		const auto result = co_await CloudFunctionsHandler::ClaimDailyObjective(std::move(dailyObjective));
		if (result)
			engine::Log::Info("daily objective message is:{} response code is:{}", result->message,
							  result->responseCode);
		if (CloudFunctionsHandler::Succeeded(result)) claimed = result;
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return claimed;
}

// Builds a PlayerData of its own for the other player and leaves the signed-in player's alone.
// Both halves are put into the profile in one step at the end, so an exception on the way leaves
// both null, never just one of them.
engine::Task<PlayFabController::Profile> PlayFabController::GetPlayerProfileInfo(std::string playFabId) {
	Profile profile;
	try {
		const auto result = co_await CloudFunctionsHandler::GetPlayerProfileInfo(std::move(playFabId));
		// The order counts: the result is looked into only after Succeeded has accepted it.
		if (!CloudFunctionsHandler::Succeeded(result) || !result->CustomData) co_return profile;

		const auto player = std::make_shared<PlayerData>();
		player->playerName = result->PlayerName;
		player->shortCodeId = result->ShortCode;
		player->playerLevel = result->PlayerLevel;
		player->InfluencePoint.Init(result->FollowersAmount);
		const auto leaderBoard = std::make_shared<LeaderBoardPlayerData>();
		leaderBoard->LeaderBoardCountry = result->LeaderBoardCountry;
		leaderBoard->PlayerPlacementPosition = result->PlayerPlacementPosition;

		// A missing key leaves the field at its default. A text that can't be read throws, and the
		// whole profile comes back empty.
		const auto read = [&result](const char* key, auto& value) {
			const auto found = result->CustomData->find(key);
			if (found != result->CustomData->end()) engine::ReadJson(engine::ParseJsonText(found->second), value);
		};
		read(Keys::PlayerTitle, player->playerTitleIndex);
		read(Keys::EquipedCustomization, player->equippedCustomization);
		read(Keys::EquipedEmote, player->equippedEmote);
		// Stored as the bare name of the enum value, not as JSON, so it can't go through `read`.
		if (const auto trophy = result->CustomData->find(Keys::LeaderBoardPlacement);
			trophy != result->CustomData->end())
			leaderBoard->leaderBoardPlacement = engine::EnumFromName<LeaderBoardPlacement>(trophy->second);

		profile = {player, leaderBoard};
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return profile;
}

}  // namespace game
