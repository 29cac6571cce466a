#pragma once

#include <vector>

#include "engine/content/Content.h"
#include "game/core/kinds/CarShopItem.h"

namespace game {

// Cars that the project itself lists, to be looked at before the backend sells them.
struct CarsHolder {
	std::vector<CarShopItem> cars;
};
BOOST_DESCRIBE_STRUCT(CarsHolder, (), (cars))

}  // namespace game

template <>
struct engine::AssetKind<game::CarsHolder> : engine::RecordAsset<game::CarsHolder> {
	static constexpr const char* Name = "cars-holder";
};
