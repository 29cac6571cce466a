/*
 * Fills the store lists after the login and works out whose turn it is among stores that rotate by
 * date. The login hook calls InitStore, which first puts the rotation data into currentRS and then
 * awaits one GetStoreItem for each list. The active index and the timer both build on PeriodOf and
 * look their key up in currentRS, so they throw until InitStore has put it there.
 */
#include "game/economy/StoreSystem.h"

#include <cmath>

#include "engine/base/Clock.h"
#include "engine/window/Clipboard.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabDataManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/Statics.h"
#include "game/core/StringUtilities.h"
#include "rules/Currency.h"
#include "rules/DataKeys.h"

namespace game {

using rules::TitleDataKeys;

namespace {

constexpr const char* Gems = rules::CurrencyCodes::Gems;
constexpr const char* RealMoney = "RM";
constexpr int StoreRetries = 3;

using Days = std::chrono::duration<double, std::chrono::days::period>;

const Statics::Cleaner storeSystemCleaner([] { StoreSystem::Instance.reset(); });

// CreateInstance must have run before a login, since the hook uses the instance directly.
const PlayFabDataManager::AtLogin stores([](rules::protocol::PlayerInfoPayload) -> engine::Task<> {
	co_await StoreSystem::Instance->InitStore();
});

}  // namespace

std::unique_ptr<StoreSystem> StoreSystem::Instance;

// Replaces an earlier instance, whose lists and rotation data go with it.
void StoreSystem::CreateInstance() {
	Instance = std::make_unique<StoreSystem>();
}

engine::Task<> StoreSystem::InitStore() {
	currentRS = PlayFabStore::GetRotationStoreData();
	struct Load {
		std::vector<StoreItemData> StoreSystem::*rows;
		engine::Task<std::vector<StoreItemData>> task;
	};
	std::vector<Load> loads{{&StoreSystem::skipits, GetStoreItem("VTE_Skipit_Store", RealMoney)},
							{&StoreSystem::gemsStore, GetStoreItem("VTE_Gem_Store", RealMoney)},
							{&StoreSystem::moneyStore, GetStoreItem(moneyStoreId, Gems)},
							{&StoreSystem::lootBoxStore, GetStoreItem("VTE_Lootbox", Gems)},
							{&StoreSystem::boostersStore, GetStoreItem(boostersStoreId, Gems)},
							{&StoreSystem::dailyGiftStore, GetStoreItem("VTE_DailyGift", Gems)}};

	// A missing key throws here, before any of the lists has been changed.
	const auto& offers = currentRS.at(TitleDataKeys::OfferRotationStore).storesId;
	const auto& skins = currentRS.at(TitleDataKeys::SkinRotationStore).storesId;
	const int offer = GetActiveStoreIndex(TitleDataKeys::OfferRotationStore);
	const int skin = GetActiveStoreIndex(TitleDataKeys::SkinRotationStore);
	if (offer >= 0)
		loads.push_back(
			{&StoreSystem::offerStore, GetStoreItem(offers.at(static_cast<std::size_t>(offer)), RealMoney)});
	if (skin >= 0)
		loads.push_back({&StoreSystem::skinsStore, GetStoreItem(skins.at(static_cast<std::size_t>(skin)), RealMoney)});
	// Each result goes through the member pointer into its list. A store that failed brings no
	// rows, so its list ends up empty and the others still load.
	for (const Load& load : loads) this->*load.rows = co_await load.task;

	// Reviewers see what both skin stores sell.
	if (skin >= 0 && DataContainer::IsInReview()) {
		// Index 0 gives 1 and any other index gives 0, so this needs a rotation of at least two
		// stores.
		const auto other = static_cast<std::size_t>(GetInActiveStoreIndex(skin));
		const auto rows = co_await GetStoreItem(skins.at(other), RealMoney);
		skinsStore.insert(skinsStore.end(), rows.begin(), rows.end());
	}
}

// The texts are taken by value because the lambda refers to them across the waits between
// attempts.
engine::Task<std::vector<StoreItemData>> StoreSystem::GetStoreItem(std::string storeId, std::string currency) const {
	// Spelled out as std::function, since the retry template can't deduce its result type from a
	// bare lambda.
	const std::function<engine::Task<std::vector<StoreItemData>>()> load = [&] {
		return PlayFabStore::GetStore(storeId, currency);
	};
	std::vector<StoreItemData> rows;
	try {
		// Three retries make up to four attempts, with waits of 2, 4 and 8 seconds between them.
		// The last error, or a logic error at once, ends in the catch below.
		rows = co_await ExecuteWithRetryAsync(load, StoreRetries);
	} catch (const std::exception& error) {
		engine::Log::Error("Failed to load store {}: {}", storeId, error.what());
	}
	co_return rows;
}

int StoreSystem::GetActiveStoreIndex(const std::string& key) const {
	const rules::RotationStores& rotation = currentRS.at(key);
	if (rotation.storesId.empty() || rotation.endDate <= engine::Clock::LocalNow()) {
		engine::Log::Info("Rotation finished");
		return -1;
	}
	// Turns go round the list: with three stores, turn 2 gives index 2 and turn 3 begins again at
	// 0.
	return PeriodOf(rotation) % static_cast<int>(rotation.storesId.size());
}

std::string StoreSystem::GetStoreTimer(const std::string& key) const {
	const rules::RotationStores& rotation = currentRS.at(key);
	// The current turn ends where the next begins. With turns of 3 days, 7.5 days after the start,
	// the turn is 2, the boundary lies at day 9 and 36 hours are left.
	const Days boundary(rotation.rotationInDays * static_cast<float>(PeriodOf(rotation) + 1));
	const auto left = rotation.startDate + std::chrono::duration_cast<std::chrono::microseconds>(boundary) -
					  engine::Clock::LocalNow();
	return StringUtilities::GetTimeString(std::chrono::floor<std::chrono::seconds>(left), "{0}h {1}m");
}

void StoreSystem::CreateDummyJsonRSFormat() {
	const engine::Utc now = engine::Clock::UtcNow();
	const rules::RotationStores sample{{"Store_1", "Store_2", "Store_2"}, now, now + std::chrono::days(30), 3};
	const std::map<std::string, rules::RotationStores> rotations{{TitleDataKeys::OfferRotationStore, sample},
																 {TitleDataKeys::SkinRotationStore, sample}};
	engine::Clipboard::Set(engine::ToJsonText(rotations));
}

// Which turn it is, counted from the start; the first one until then.
int StoreSystem::PeriodOf(const rules::RotationStores& rotation) const {
	const double days = Days(engine::Clock::LocalNow() - rotation.startDate).count();
	// Rounded down to whole turns: 7.5 days at 3 days a turn is 2.5, so turn 2. Before the start
	// the value is negative and is raised to 0. The length of a turn is the divisor and must be
	// above 0.
	return std::max(0, static_cast<int>(std::floor(days / rotation.rotationInDays)));
}

}  // namespace game
