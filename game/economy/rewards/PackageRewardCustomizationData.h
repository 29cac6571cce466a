#pragma once

#include <string>
#include <vector>

#include "engine/content/Content.h"
#include "rules/Customization.h"

namespace game {

struct PackageCustomizationIds {
	rules::Customization type = rules::Customization::Top;
	std::string id;
};
BOOST_DESCRIBE_STRUCT(PackageCustomizationIds, (), (type, id))

// One choice of the first clothes: the player gets the first item, the others only say what goes with it.
struct PackageRewardCustomization {
	std::string name;  // a key of the game's texts
	std::string spriteAddress;
	std::vector<PackageCustomizationIds> CustomizationIds;
};
BOOST_DESCRIBE_STRUCT(PackageRewardCustomization, (), (name, spriteAddress, CustomizationIds))

struct PackageRewardCustomizationData {
	std::vector<PackageRewardCustomization> packageCustomizations;
};
BOOST_DESCRIBE_STRUCT(PackageRewardCustomizationData, (), (packageCustomizations))

}  // namespace game

template <>
struct engine::AssetKind<game::PackageRewardCustomizationData>
	: engine::RecordAsset<game::PackageRewardCustomizationData> {
	static constexpr auto Name = "packages";
};
