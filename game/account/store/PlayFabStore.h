#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "game/account/store/StoreItemData.h"
#include "rules/Catalogue.h"

namespace game {

// Where store rows come from.
class PlayFabStore {
public:
	// Of the title data, by its key there.
	static std::map<std::string, rules::RotationStores> GetRotationStoreData();
	// Priced in one currency.
	static engine::Task<std::vector<StoreItemData>> GetStore(std::string storeId, std::string currencyKey);
};

}  // namespace game
