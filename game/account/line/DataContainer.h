#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/account/profile/Inventory.h"
#include "game/core/kinds/CarShopItem.h"
#include "rules/Career.h"
#include "rules/Catalogue.h"
#include "rules/Daily.h"

namespace rules::protocol {
struct UserDataRecord;
}

namespace game {

struct ShopEmoteItem;
struct ShopHouseItem;
struct ShopItem;
struct ShopItemBase;

// One row of what the player can throw.
struct ThrowablesData {
	std::string itemId;
	int itemPrice = 0;  // money
	int level = 0;      // of the player
};

// What the backend sent since the login. Features read their records here, and some change them in place.
class DataContainer {
public:
	// --- the same for every player
	static inline std::map<std::string, std::string> titleData;  // values are JSON texts
	static inline std::vector<rules::CatalogItem> allCatalogItems;
	static inline std::map<rules::Customization, std::vector<std::shared_ptr<ShopItem>>> CustomizationDic;
	static inline std::map<rules::HouseCustomization, std::vector<std::shared_ptr<ShopHouseItem>>>
		HouseCustomizationDic;
	static inline std::vector<std::shared_ptr<ShopEmoteItem>> EmoteDic;
	static inline std::vector<CarShopItem> CarList;
	static inline std::vector<ThrowablesData> throwablesData;

	// Empty without a title.
	static std::string GetCatalogVersion();
	static int GetCatalogSubVersion();  // -1 without a title
	// The build that a store's reviewers are testing: it starts without the introduction.
	static bool IsInReview();
	// Takes the two versions out of their JSON texts; throws when one is missing.
	static void SetupTitelData();

	// An avatar item or an emote; null when the catalogue has none.
	static std::shared_ptr<ShopItemBase> GetCustomizationData(std::string_view id);
	static std::shared_ptr<ShopItemBase> GetCustomizationData(std::string_view itemClass, std::string_view id);

	// --- the player's own
	static std::map<std::string, rules::protocol::UserDataRecord> playFabCustomData;
	static inline game::Inventory Inventory;
	static inline std::string playerName;
	static inline std::string shortCodeId;
	static inline int money = 0;
	static inline int energy = 0;
	static inline int followers = 0;
	static inline int xp = 0;
	static inline int gems = 0;
	static inline int skipIts = 0;
	static inline int recycleShards = 0;
	static constexpr int maxRecycleShards = 500;
	static inline bool SkipAds = false;
	static inline std::optional<rules::ItemInstance> storeBooster;

	static inline std::vector<rules::DailyObjectiveData> dailyObjectiveData;
	static inline rules::WeeklyProgressionData weeklyProgressionData;
	static inline rules::DailyLoginData dailyLoginData;
	static inline rules::DailyGiftData dailyGiftData;
	static inline rules::CheckInData checkInData;
	static inline rules::VideoEditorData videoEditorData;
	static inline rules::StudioData studioData;
	static inline rules::MeetAndGreetData meetAndGreetData;

	// Of an item that the player collects; with the last missing shard it is owned, and new.
	static void IncrementCustomizationShards(std::string_view itemClass, std::string_view id, int shardsToAdd);
	static void IncrementCustomizationShards(std::string_view id, int shardsToAdd);

	// Fresh values for all that belongs to an account, before another one signs in.
	static void ForgetAccount();
	static void CleanUp();

private:
	// True when the item is owned from now on.
	static bool AddShards(const std::shared_ptr<ShopItemBase>& item, int shardsToAdd);
};

}  // namespace game
