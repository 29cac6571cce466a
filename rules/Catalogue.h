#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "rules/Awards.h"
#include "rules/Customization.h"

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

// What the backend sells and what a player owns of it.
namespace rules {

// What comes with a purchase of the item.
struct CatalogBundle {
	std::vector<std::string> Items;
	std::map<std::string, int> Currencies;
};
BOOST_DESCRIBE_STRUCT(CatalogBundle, (), (Items, Currencies))

// How long one copy lasts: a number of uses, a time, or both.
struct CatalogConsumable {
	std::optional<int> Uses;
	std::optional<int> Seconds;
};
BOOST_DESCRIBE_STRUCT(CatalogConsumable, (), (Uses, Seconds))

struct CatalogItem {
	std::optional<CatalogBundle> Bundle;
	bool CanBecomeCharacter = false;
	std::string CatalogVersion;
	std::optional<CatalogConsumable> Consumable;
	engine::Json Container;
	std::optional<std::string> CustomData;  // JSON text; its record depends on ItemClass
	std::string Description;
	std::string DisplayName;
	int InitialLimitedEditionCount = 0;
	bool IsLimitedEdition = false;
	bool IsStackable = false;
	bool IsTradable = false;
	std::string ItemClass;
	std::string ItemId;
	std::string ItemImageUrl;
	std::map<std::string, unsigned> RealCurrencyPrices;  // cents by currency
	std::vector<std::string> Tags;
	std::map<std::string, unsigned> VirtualCurrencyPrices;
};
BOOST_DESCRIBE_STRUCT(CatalogItem, (),
					  (Bundle, CanBecomeCharacter, CatalogVersion, Consumable, Container, CustomData, Description,
					   DisplayName, InitialLimitedEditionCount, IsLimitedEdition, IsStackable, IsTradable, ItemClass,
					   ItemId, ItemImageUrl, RealCurrencyPrices, Tags, VirtualCurrencyPrices))

// One row of a store: the catalogue item at the store's own price.
struct StoreItem {
	std::string ItemId;
	std::map<std::string, unsigned> VirtualCurrencyPrices;
	std::optional<std::string> CustomData;  // JSON object of texts: "Amount", "Value", "URL"...
};
BOOST_DESCRIBE_STRUCT(StoreItem, (), (ItemId, VirtualCurrencyPrices, CustomData))

// Something in a player's inventory. Of avatar items and emotes the remaining uses are the shards held.
struct ItemInstance {
	std::string ItemInstanceId;
	std::string ItemId;
	std::string ItemClass;
	std::string DisplayName;
	std::optional<int> RemainingUses;
	std::optional<std::map<std::string, std::string>> CustomData;  // a booster's "Value", in per cent
	engine::Utc PurchaseDate;
	std::optional<engine::Utc> Expiration;
};
BOOST_DESCRIBE_STRUCT(ItemInstance, (),
					  (ItemInstanceId, ItemId, ItemClass, DisplayName, RemainingUses, CustomData, PurchaseDate,
					   Expiration))

// The custom data of avatar items, house items and emotes.
struct CustomizationData {
	std::string id;
	std::string Name;
	int price = 0;
	int level = 0;  // of the player, for house items
	int ShardsRequired = 0;
	Tier Category = Tier::Common;
	std::string Type;  // name of the avatar or house slot
	std::string UISprite;
	std::vector<std::string> UISprites;
	std::string Mask;
	int hideUnlock = 0;
	std::optional<std::string> lockedCriteria;  // name of a CustomizationLockedCriteria
	int Shards = 0;
	int haveIdle = 0;

	bool CheckIfItemHasShards() const { return Shards > 0; }
};
BOOST_DESCRIBE_STRUCT(CustomizationData, (),
					  (id, Name, price, level, ShardsRequired, Category, Type, UISprite, UISprites, Mask, hideUnlock,
					   lockedCriteria, Shards, haveIdle))

// The custom data of cars.
struct CarData {
	std::string id;
	std::string Name;
	int price = 0;
	int level = 0;
	std::string spriteAddress;
};
BOOST_DESCRIBE_STRUCT(CarData, (), (id, Name, price, level, spriteAddress))

enum class CatalogStoreType { Gem, Money, Skippits, MoneyBooster, InfluenceBooster, XpBooster, Skin, Bundle };
BOOST_DESCRIBE_ENUM(CatalogStoreType, Gem, Money, Skippits, MoneyBooster, InfluenceBooster, XpBooster, Skin, Bundle)

// Stores that take turns, each for `rotationInDays`; title data under "OfferRotationStore" and "SkinRotationStore".
struct RotationStores {
	std::vector<std::string> storesId;
	engine::Utc startDate;
	engine::Utc endDate;
	float rotationInDays = 0;
};
BOOST_DESCRIBE_STRUCT(RotationStores, (), (storesId, startDate, endDate, rotationInDays))

// Title data under "GameVersion".
struct GameVersionData {
	std::string androidVersion;
	std::string iosVersion;
	std::string androidTestingVersion;
	std::string iosTestingVersion;
};
BOOST_DESCRIBE_STRUCT(GameVersionData, (), (androidVersion, iosVersion, androidTestingVersion, iosTestingVersion))

}  // namespace rules
