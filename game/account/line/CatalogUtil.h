#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "game/account/line/DataContainer.h"

namespace game {

// Turns the backend's catalogue into what the shops offer. An item that doesn't say what it should throws.
class CatalogUtil {
public:
	using Items = std::vector<rules::CatalogItem>;
	static constexpr const char* noAdsItemClass = "NoAds";
	static constexpr const char* bundleItem = "Bundle";

	// Nothing when it can't be had.
	static engine::Task<std::optional<Items>> GetCatalogItems(std::string catalogVersion);

	// Slots without items have no entry.
	static std::map<rules::Customization, std::vector<std::shared_ptr<ShopItem>>> GetCustomizationDicionary(
		const Items& items);
	static std::map<rules::HouseCustomization, std::vector<std::shared_ptr<ShopHouseItem>>> GetHouseCustomizationItems(
		const Items& items);
	static std::vector<CarShopItem> GetCarData(const Items& items);
	static std::vector<ThrowablesData> GetThrowablesItems(const Items& items);
	static std::vector<std::shared_ptr<ShopEmoteItem>> GetEmotesDictionary(const Items& items);

	static ShopItem ConvertCatalogToCustomization(const rules::CatalogItem& item);
	static ShopHouseItem ConvertCatalogToHouse(const rules::CatalogItem& item);

	// Of the catalogue that the DataContainer holds; null when there is none.
	static const rules::CatalogItem* GetCatalogItemById(std::string_view itemId);
};

}  // namespace game
