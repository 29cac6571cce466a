/*
 * Turns the backend's store data into the rows and rotations that the game works with. Rotations
 * are read from title data already in the DataContainer, while the rows of a store are fetched
 * anew at each call.
 */
#include "game/account/store/PlayFabStore.h"

#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabBridge.h"
#include "game/core/ConstStrings.h"
#include "rules/DataKeys.h"

namespace game {

std::map<std::string, rules::RotationStores> PlayFabStore::GetRotationStoreData() {
	std::map<std::string, rules::RotationStores> rotations;
	for (const char* key : {rules::TitleDataKeys::SkinRotationStore, rules::TitleDataKeys::OfferRotationStore}) {
		const auto found = DataContainer::titleData.find(key);
		// A key that the title data lacks is left out of the result, so callers have to look
		// before they use one.
		if (found != DataContainer::titleData.end())
			rotations[key] = engine::ParseJson<rules::RotationStores>(found->second);
	}
	return rotations;
}

engine::Task<std::vector<StoreItemData>> PlayFabStore::GetStore(std::string storeId, std::string currencyKey) {
	const rules::protocol::GetStoreItems request{std::move(storeId), ConstStrings::CatalogStrings::VTE_CatalogV1};
	const rules::protocol::Store store = co_await PlayFabBridge::AsyncPlayFabMethod(request);

	std::vector<StoreItemData> rows;
	for (const rules::StoreItem& item : store.items) {
		StoreItemData& row = rows.emplace_back();
		row.storeItemId = item.ItemId;
		// An item without a price in this currency makes at() throw, which ends the whole request.
		row.storeItemPrice = static_cast<int>(item.VirtualCurrencyPrices.at(currencyKey));
		if (!item.CustomData) continue;
		row.customData = engine::ParseJsonText(*item.CustomData);
		// The numbers are kept as text, so "50" becomes 50. When a row has both keys, "Value" is
		// read last and wins.
		for (const char* key : {"Amount", "Value"}) {
			if (row.customData.contains(key)) row.storeItemValue = std::stoi(row.customData[key].get<std::string>());
		}
	}
	co_return rows;
}

}  // namespace game
