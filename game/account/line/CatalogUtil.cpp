/*
 * Reads the backend's catalogue and sorts its items into the records that the shops show. An
 * item's class decides which list it belongs to, and the JSON text in its custom data fills most
 * of the record. Shards come from DataContainer's inventory as it is at that moment, so lists made
 * earlier don't follow later changes. One item that can't be read throws out of the whole
 * conversion.
 */
#include "game/account/line/CatalogUtil.h"

#include "engine/base/Log.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/ShopItems.h"
#include "rules/Currency.h"

namespace game {

using rules::CatalogItem;

namespace {

constexpr const char* ThrowableClass = "Throwable";

template <class Data>
Data CustomDataOf(const CatalogItem& item) {
	// Missing custom data is read as an empty object, so the record type decides what that means.
	return engine::ParseJson<Data>(item.CustomData.value_or("{}"));
}

// An enumeration's value, which must exist.
template <class E>
E Named(const std::string& name, const CatalogItem& item) {
	// The spelling must match exactly, capitals included.
	for (const E value : engine::EnumValues<E>()) {
		if (engine::EnumName(value) == name) return value;
	}
	throw engine::JsonError(fmt::format("the catalogue's \"{}\" names an unknown \"{}\"", item.ItemId, name));
}

void FillCommon(ShopItemBase& shown, const rules::CustomizationData& data, const CatalogItem& item) {
	shown.name = data.Name;
	shown.spriteId = data.UISprite;
	// Without a criterion the shown item keeps its default.
	if (data.lockedCriteria)
		shown.customizationLockedCriteria = Named<rules::CustomizationLockedCriteria>(*data.lockedCriteria, item);
}

// One list for each slot that has items, both in order.
template <class Slot, class Shown>
std::map<Slot, std::vector<std::shared_ptr<Shown>>> BySlot(const CatalogUtil::Items& items,
														   Shown (*convert)(const CatalogItem&)) {
	std::map<Slot, std::vector<std::shared_ptr<Shown>>> slots;
	// An entry arises with its first match, which is why empty slots have none. Classes X, Y, X
	// give X the first and third item. A class that is no slot's name is passed over in silence.
	for (const Slot slot : engine::EnumValues<Slot>()) {
		for (const CatalogItem& item : items) {
			if (item.ItemClass == engine::EnumName(slot)) slots[slot].push_back(std::make_shared<Shown>(convert(item)));
		}
	}
	return slots;
}

}  // namespace

// The version is taken by value, as the coroutine may still need it when the caller's own is gone.
// A failure is logged and gives nothing, which differs from a catalogue with no items.
engine::Task<std::optional<CatalogUtil::Items>> CatalogUtil::GetCatalogItems(std::string catalogVersion) {
	std::optional<Items> items;
	const rules::protocol::GetCatalogItems request{std::move(catalogVersion)};
	try {
		rules::protocol::Catalog catalogue = co_await PlayFabBridge::AsyncPlayFabMethod(request);
		items = std::move(catalogue.items);
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
	}
	co_return items;
}

std::map<rules::Customization, std::vector<std::shared_ptr<ShopItem>>> CatalogUtil::GetCustomizationDicionary(
	const Items& items) {
	return BySlot<rules::Customization>(items, &ConvertCatalogToCustomization);
}

std::map<rules::HouseCustomization, std::vector<std::shared_ptr<ShopHouseItem>>>
CatalogUtil::GetHouseCustomizationItems(const Items& items) {
	return BySlot<rules::HouseCustomization>(items, &ConvertCatalogToHouse);
}

ShopItem CatalogUtil::ConvertCatalogToCustomization(const CatalogItem& item) {
	const auto data = CustomDataOf<rules::CustomizationData>(item);
	ShopItem shown;
	FillCommon(shown, data, item);
	shown.id = item.ItemId;
	// The type comes from the custom data, while BySlot files the item by its class.
	shown.cusType = Named<rules::Customization>(data.Type, item);
	shown.customizationCategory = data.Category;
	shown.mask = data.Mask;
	shown.hideUnlock = data.hideUnlock > 0;
	shown.price = data.price;
	shown.level = data.level;
	shown.shardsRequired = data.ShardsRequired;
	shown.shards = DataContainer::Inventory.GetCustomizationItemShards(item.ItemId);
	return shown;
}

ShopHouseItem CatalogUtil::ConvertCatalogToHouse(const CatalogItem& item) {
	const auto data = CustomDataOf<rules::CustomizationData>(item);
	ShopHouseItem shown;
	FillCommon(shown, data, item);
	// The id is the one in the custom data here, not the catalogue's as with customizations.
	shown.id = data.id;
	shown.houseType = Named<rules::HouseCustomization>(data.Type, item);
	shown.level = data.level;
	shown.price = data.price;
	return shown;
}

std::vector<std::shared_ptr<ShopEmoteItem>> CatalogUtil::GetEmotesDictionary(const Items& items) {
	std::vector<std::shared_ptr<ShopEmoteItem>> emotes;
	for (const CatalogItem& item : items) {
		if (item.ItemClass != ConstStrings::CatalogStrings::Emote) continue;
		const auto data = CustomDataOf<rules::CustomizationData>(item);
		// The reference is to the shared object and not to the vector's element, so it stays good
		// when the vector grows.
		auto& emote = *emotes.emplace_back(std::make_shared<ShopEmoteItem>());
		FillCommon(emote, data, item);
		emote.id = data.id;
		emote.customizationCategory = data.Category;
		emote.shardsRequired = data.ShardsRequired;
		// Shards are counted under the catalogue's id, though the emote itself goes by the one
		// from its data.
		emote.shards = DataContainer::Inventory.GetCustomizationItemShards(item.ItemId);
		emote.haveIdle = data.haveIdle > 0;
	}
	return emotes;
}

std::vector<CarShopItem> CatalogUtil::GetCarData(const Items& items) {
	std::vector<CarShopItem> cars;
	for (const CatalogItem& item : items) {
		if (item.ItemClass != ConstStrings::CatalogStrings::Car) continue;
		const auto data = CustomDataOf<rules::CarData>(item);
		// Filled by position: the order must follow the fields of CarShopItem.
		cars.push_back({data.Name, data.id, data.price, data.spriteAddress, data.level});
	}
	return cars;
}

std::vector<ThrowablesData> CatalogUtil::GetThrowablesItems(const Items& items) {
	std::vector<ThrowablesData> throwables;
	for (const CatalogItem& item : items) {
		if (item.ItemClass != ThrowableClass) continue;
		// An item without a price in Money throws.
		const int price = static_cast<int>(item.VirtualCurrencyPrices.at(rules::CurrencyCodes::Money));
		// No custom data means level 0, but data that is there must hold a "level", and nothing
		// except whole numbers.
		const int level = item.CustomData ? CustomDataOf<std::map<std::string, int>>(item).at("level") : 0;
		throwables.push_back({item.ItemId, price, level});
	}
	return throwables;
}

const CatalogItem* CatalogUtil::GetCatalogItemById(std::string_view itemId) {
	const auto& items = DataContainer::allCatalogItems;
	const auto found = std::ranges::find(items, itemId, &CatalogItem::ItemId);
	// Points into DataContainer's list, so it mustn't be kept beyond a change of that list. With
	// equal ids the first one wins.
	return found == items.end() ? nullptr : &*found;
}

}  // namespace game
