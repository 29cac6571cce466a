#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Task.h"
#include "game/account/store/PlayFabStore.h"
#include "game/core/INotifier.h"
#include "rules/Awards.h"
#include "rules/Catalogue.h"

namespace game {

class PlayerData;

// What a daily gift can be.
enum class DailyGiftTypes { vte_dailygift_energy, vte_dailygift_gem, Common };
BOOST_DESCRIBE_ENUM(DailyGiftTypes, vte_dailygift_energy, vte_dailygift_gem, Common)

// What the game's stores offer, and the way to buy it or to get it free. The backend sells and grants; the profile
// changes only when it did, and a refusal is told to the player.
class StoreSystem : public engine::Referable, public INotifier {
public:
	static std::unique_ptr<StoreSystem> Instance;
	static void CreateInstance();

	engine::Ref<PlayerData> dataProxy;  // the signed-in player's profile

	// Loads all stores after the login. A store that can't be had stays empty; a rotation that the title lacks throws.
	engine::Task<> InitStore();

	std::vector<StoreItemData> skipits;
	std::vector<StoreItemData> gemsStore;
	std::vector<StoreItemData> moneyStore;
	std::vector<StoreItemData> lootBoxStore;
	std::vector<StoreItemData> boostersStore;
	std::vector<StoreItemData> dailyGiftStore;
	std::vector<StoreItemData> offerStore;
	std::vector<StoreItemData> skinsStore;

	// --- for gems, by the row's place in its store
	engine::Task<> PurchaseMoney(int id);
	engine::Task<> PurchaseBoost(int id);
	engine::Task<> PurchaseLootboxItem(int id);

	// --- free, every day
	static constexpr std::size_t GiftsADay = 3;
	// Paid for together with the claim. Nothing when there was none to get.
	engine::Task<std::optional<DailyGiftTypes>> ClaimDaily(rules::ClaimType claimType = rules::ClaimType::Normal);
	engine::Task<bool> TryClaimDailyEnergy();
	// A gift or the free energy waits.
	bool HasNotifcation() override;
	// Yesterday's claims don't count any more.
	static void BeginDay();

	// -1 when the rotation is over.
	int GetActiveStoreIndex(const std::string& key) const;
	static int GetInActiveStoreIndex(int storeIndex) { return storeIndex == 0 ? 1 : 0; }
	std::string GetStoreTimer(const std::string& key) const;  // "42h 0m" until the next store's turn
	// For developers: copies a sample of what the title says of the rotations.
	static void CreateDummyJsonRSFormat();

	// Repeats what failed after 2, 4, 8... seconds. Faults of our own are never repeated.
	template <class T>
	static engine::Task<T> ExecuteWithRetryAsync(std::function<engine::Task<T>()> operation, int maxRetries) {
		for (int retryCount = 1;; ++retryCount) {
			const engine::Task<T> attempt = operation();
			try {
				co_return co_await attempt;
			} catch (const std::exception& error) {
				if (retryCount > maxRetries || IsCriticalException(error)) throw;
				engine::Log::Info("Trying again: {}", error.what());
			}
			co_await engine::RealSeconds(1 << retryCount);
		}
	}
	static bool IsCriticalException(const std::exception& ex) { return dynamic_cast<const std::logic_error*>(&ex); }

private:
	// Nothing when the backend refused.
	engine::Task<std::optional<rules::ItemInstance>> TryBuyStoreItem(std::string itemId, std::string storeId,
																	 int price) const;
	engine::Task<std::optional<rules::ItemInstance>> PurchaseGemItem(StoreItemData& row, std::string storeId);
	static void DecreaseGemValue(int amount);
	engine::Task<std::vector<StoreItemData>> GetStoreItem(std::string storeId, std::string currency) const;
	int PeriodOf(const rules::RotationStores& rotation) const;

	static constexpr const char* moneyStoreId = "VTE_MN_Store";
	static constexpr const char* boostersStoreId = "VTE_Boosters_Store";
	std::map<std::string, rules::RotationStores> currentRS;
};

}  // namespace game
