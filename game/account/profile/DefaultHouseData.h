#pragma once

#include <map>
#include <string>

#include "engine/content/Content.h"
#include "rules/Customization.h"

namespace game {

// What stands in the house of a new player.
struct DefaultHouseData {
	std::map<rules::HouseCustomization, std::string> items;
};
BOOST_DESCRIBE_STRUCT(DefaultHouseData, (), (items))

}  // namespace game

template <>
struct engine::AssetKind<game::DefaultHouseData> : engine::RecordAsset<game::DefaultHouseData> {
	static constexpr const char* Name = "house";
};
