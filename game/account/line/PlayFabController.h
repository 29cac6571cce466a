#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Task.h"
#include "rules/Missions.h"
#include "rules/Protocol.h"

namespace rules {
struct ClaimDailyObjectiveResult;
}

namespace game {

class PlayerData;
struct CarShopItem;
struct Equipment;
struct LeaderBoardPlayerData;
struct PlayFabCustomData;
struct ShopHouseItem;
struct ShopItem;
struct ShopItemBase;

// Changes the signed-in player's state on the backend. What it buys, the caller adds to the profile.
// Purchases bring whether something was granted.
class PlayFabController {
public:
	using Purchase = rules::protocol::PurchaseItem;

	// --- stored choices; the value is stored as its JSON
	template <class T>
	static void UpdatePlayfabPlayerData(const std::string& key, const T& value) {
		UpdatePlayfabPlayerData(key, engine::ToJson(value));
	}
	static void UpdatePlayfabPlayerData(const std::string& key, const engine::Json& value);
	// JSON texts by key, all or none.
	static engine::Task<> SavePlayerData(std::map<std::string, std::string> data);
	static engine::Task<> SavePlayerData(const PlayFabCustomData& data);
	static engine::Task<> UpdatePlayerEquipedItems();

	static engine::Task<bool> ChangePlayerName(std::string displayName);

	// --- balances
	// Takes a mission's energy at once, and what the backend says about it when it comes.
	static void ConsumeEnergy(rules::MissionDifficulty difficulty);
	static engine::Task<> UpdatePlayerMoney();
	static engine::Task<bool> DeductSkippits();

	// --- purchases
	static engine::Task<bool> BuyInventoryItem(const ShopItem& shopItem, std::function<void()> callback = {},
											   std::optional<Purchase> request = {});
	static engine::Task<bool> BuyInventoryHouseItem(const ShopHouseItem& item, std::function<void()> callback = {});
	static engine::Task<bool> BuyInventoryCarItem(const CarShopItem& item, std::function<void()> callback = {});
	static engine::Task<bool> BuyThrowableItem(const Equipment& equipment, std::function<void()> callback = {});
	static engine::Task<bool> BuyTutorialInventoryItem(std::vector<std::string> itemsId);
	static engine::Task<bool> TryBuyRefreshMission();

	static Purchase GetCustomizationPurchaseItemRequest(const ShopItemBase& item);
	static Purchase GetHouseCustomizationPurchaseItemRequest(const ShopItemBase& item);
	static Purchase GetCarPurchaseItemRequest(const CarShopItem& item);
	static Purchase GetThrowablePurchaseItemRequest(const Equipment& equipment);

	// --- objectives; the JSON text of an objective's DailyObjectiveData
	static engine::Task<bool> UpdateDailyObjective(std::string dailyObjective);
	static engine::Task<std::optional<rules::ClaimDailyObjectiveResult>> ClaimDailyObjective(
		std::string dailyObjective);

	// --- others
	struct Profile {
		std::shared_ptr<game::PlayerData> player;
		std::shared_ptr<LeaderBoardPlayerData> leaderBoard;
	};
	// Both null when the player can't be found.
	static engine::Task<Profile> GetPlayerProfileInfo(std::string playFabId);

private:
	static engine::Task<bool> Buy(Purchase request, std::function<void()> callback);
};

}  // namespace game
