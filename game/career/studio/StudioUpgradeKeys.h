#pragma once

#include <string>
#include <vector>

#include "engine/content/Content.h"
#include "rules/Studio.h"

namespace game {

enum class StudioUpgradeType { Studio, Team, Editor };
BOOST_DESCRIBE_ENUM(StudioUpgradeType, Studio, Team, Editor)

// The title of what an upgrade brings. A kind may have several; which one is shown depends on its level.
struct StudioUpgradeKey {
	rules::StudioFlags studioFlags = rules::StudioFlags::Cash;
	std::string studioUpgradeKey;
};
BOOST_DESCRIBE_STRUCT(StudioUpgradeKey, (), (studioFlags, studioUpgradeKey))

struct StudioUpgrades {
	StudioUpgradeType studioUpgradeType = StudioUpgradeType::Studio;
	std::string levelUpKey;  // of the heading
	std::string levelKey;    // speaks of {LV}
	std::vector<StudioUpgradeKey> studioUpgradeKeys;

	std::vector<std::string> KeysOf(rules::StudioFlags flag) const;
};
BOOST_DESCRIBE_STRUCT(StudioUpgrades, (), (studioUpgradeType, levelUpKey, levelKey, studioUpgradeKeys))

// What the panels that tell of upgrades call things.
struct StudioUpgradeKeys {
	std::vector<StudioUpgrades> data;

	const StudioUpgrades& Of(StudioUpgradeType type) const;
};
BOOST_DESCRIBE_STRUCT(StudioUpgradeKeys, (), (data))

}  // namespace game

template <>
struct engine::AssetKind<game::StudioUpgradeKeys> : engine::RecordAsset<game::StudioUpgradeKeys> {
	static constexpr const char* Name = "upgrade-keys";
};
