/*
 * Answers requests for title data, goods and the caller's inventory, and carries out purchases.
 * Whatever shows or sells goods refuses a catalogue version other than the title's current one.
 * Buy serves client requests and can also be called by other server code. It settles the price,
 * then checks ownership, level and shards, then takes the currency, and hands out goods last, so a
 * refusal costs the player nothing.
 */
#include "server/calls/Shop.h"

#include "server/Call.h"
#include "server/Title.h"

// Title data, the catalogue with its stores, and buying from them.
namespace server {

namespace {

using namespace rules::protocol;

TitleData TellTitleData(Call& call, const GetTitleData&) {
	return {call.title.Data()};
}
const Serves tellTitleData{TellTitleData};

void CheckVersion(const Call& call, const std::string& version) {
	if (version != call.title.CatalogVersion()) throw Refusal("There is no such catalogue", ErrorCode::NotFound, 404);
}

Catalog ShowCatalogue(Call& call, const GetCatalogItems& request) {
	CheckVersion(call, request.catalogVersion);
	return {call.title.Catalogue()};
}
const Serves showCatalogue{ShowCatalogue};

Store ShowStore(Call& call, const GetStoreItems& request) {
	CheckVersion(call, request.catalogVersion);
	const auto* rows = call.title.Store(request.storeId);
	if (!rows) throw Refusal("There is no such store", ErrorCode::NotFound, 404);
	return {request.storeId, *rows};
}
const Serves showStore{ShowStore};

UserInventory ShowInventory(Call& call, const GetUserInventory&) {
	const Player& caller = call.Caller();
	return {caller.Items(), caller.Balances(), caller.RechargeTimes()};
}
const Serves showInventory{ShowInventory};

// Nobody needs a second one.
bool IsOwnedOnce(const rules::CatalogItem& item) {
	return !item.IsStackable && !item.Consumable && !item.Bundle;
}

// Clothes wait for the player's level only when they say so, furniture for the house's.
void CheckLevel(const Player& caller, const rules::CatalogItem& item) {
	if (!item.CustomData) return;
	const auto data = engine::ParseJson<rules::CustomizationData>(*item.CustomData);
	const bool clothes = engine::EnumFromName<rules::Customization>(item.ItemClass).has_value();
	const bool furniture = engine::EnumFromName<rules::HouseCustomization>(item.ItemClass).has_value();
	if (clothes && !data.lockedCriteria) return;
	// What is neither clothes nor furniture is measured against the player's own level. Reaching
	// the level exactly is enough: 5 passes where 5 is asked.
	if (data.level > (furniture ? caller.HouseLevel() : caller.Level())) throw Refusal("You haven't reached its level");
}

// Clothes and emotes are the player's with so many shards. A purchase brings all that are still missing.
std::optional<int> MissingShards(const Player& caller, const rules::CatalogItem& item) {
	if (!engine::EnumFromName<rules::Customization>(item.ItemClass) && item.ItemClass != "Emote") return {};
	const auto data = engine::ParseJson<rules::CustomizationData>(item.CustomData.value());
	// With 10 shards required and 4 held, 6 are missing, and Buy hands that number to Give. With
	// 10 or more held the purchase is refused, so what is returned is always at least 1.
	const int missing = data.ShardsRequired - caller.Uses(item.ItemId);
	if (missing <= 0) throw Refusal("You have it already");
	return missing;
}

}  // namespace

PurchaseItemResult Buy(Call& call, const PurchaseItem& request) {
	CheckVersion(call, request.CatalogVersion);
	const rules::CatalogItem* item = call.title.Item(request.ItemId);
	if (!item) throw Refusal("There is no item " + request.ItemId, ErrorCode::NotFound, 404);

	const auto* prices = &item->VirtualCurrencyPrices;
	const rules::StoreItem* row = nullptr;
	// An absent or empty store id means the catalogue's prices. A store's row replaces them
	// entirely: a currency that the row lacks is refused, even if the catalogue has a price in it.
	if (request.StoreId && !request.StoreId->empty()) {
		if (*request.StoreId == Title::GiftStore) throw Refusal("Gifts aren't sold");
		row = call.title.Row(*request.StoreId, request.ItemId);
		if (!row) throw Refusal("This store doesn't sell " + request.ItemId, ErrorCode::NotFound, 404);
		prices = &row->VirtualCurrencyPrices;
	}
	const auto currency = rules::CurrencyFromCode(request.VirtualCurrency);
	const auto price = prices->find(request.VirtualCurrency);
	if (!currency || price == prices->end())
		throw Refusal(request.ItemId + " isn't sold for " + request.VirtualCurrency, ErrorCode::WrongPrice);
	// The price must match exactly, so a lower price is refused like a higher one. The test for
	// negatives has to stay in front, because the cast would turn -1 into a huge positive number.
	if (request.Price < 0 || static_cast<unsigned>(request.Price) != price->second)
		throw Refusal("The price has changed", ErrorCode::WrongPrice);

	Player& caller = call.Caller();
	if (IsOwnedOnce(*item) && caller.Owns(item->ItemId)) throw Refusal("You have it already");
	CheckLevel(caller, *item);
	const std::optional<int> shards = MissingShards(caller, *item);
	if (!caller.Take(*currency, request.Price)) throw Refusal("Not enough to pay with", ErrorCode::NotEnoughCurrency);

	PurchaseItemResult result;
	// Needs a row, since the worth is worked out from it. A pack bought at the catalogue's price
	// goes through Give below instead. The line added here only reports the purchase; Give isn't
	// called for it.
	if (row && item->ItemClass == engine::EnumName(rules::CatalogStoreType::Money)) {
		// Unpacked at once: whatever happens to the line, the money is there.
		caller.Grant(rules::Currency::Money, Title::Worth(*row));
		result.Items.push_back({"", item->ItemId, item->ItemClass, item->DisplayName, {}, {}, call.now, {}});
		return result;
	}
	// The count is empty for anything but clothes and emotes. For a bundle, the result lists the
	// bundle first and then the items in it, while its currencies are granted without a line of
	// their own.
	result.Items.push_back(caller.Give(*item, shards));
	if (item->Bundle) {
		for (const auto& content : item->Bundle->Items) result.Items.push_back(caller.Give(*call.title.Item(content)));
		for (const auto& [code, amount] : item->Bundle->Currencies)
			caller.Grant(*rules::CurrencyFromCode(code), amount);
	}
	return result;
}
static const Serves buy{Buy};

}  // namespace server
