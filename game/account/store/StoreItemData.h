#pragma once

#include <string>

#include "engine/base/Json.h"

namespace game {

// One row of a store.
struct StoreItemData {
	std::string storeItemId;
	int storeItemPrice = 0;
	int storeItemValue = 0;  // what it brings; 0 when the row doesn't say
	engine::Json customData;
};

}  // namespace game
