#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Task.h"
#include "game/economy/PlayFabStore.h"

namespace game {

class PlayerData;

// What the game's stores offer: their rows, and which stores of a rotation have their turn.
class StoreSystem : public engine::Referable {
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

	// -1 when the rotation is over.
	int GetActiveStoreIndex(const std::string& key) const;
	static int GetInActiveStoreIndex(int storeIndex) { return storeIndex == 0 ? 1 : 0; }
	std::string GetStoreTimer(const std::string& key) const;  // "18h 0m" until the next store's turn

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
	engine::Task<std::vector<StoreItemData>> GetStoreItem(std::string storeId, std::string currency) const;
	int PeriodOf(const rules::RotationStores& rotation) const;

	std::map<std::string, rules::RotationStores> currentRS;
};

}  // namespace game
