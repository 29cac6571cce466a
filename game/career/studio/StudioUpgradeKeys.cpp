/*
 * Looks up the titles for upgrade types and reward flags in loaded content.
 */
#include "game/career/studio/StudioUpgradeKeys.h"

#include <algorithm>

namespace game {

REGISTER_ASSET(StudioUpgradeKeys);

// Keeps the order of the content, because callers pick a key by level. No match gives an empty
// list.
std::vector<std::string> StudioUpgrades::KeysOf(rules::StudioFlags flag) const {
	std::vector<std::string> keys;
	for (const StudioUpgradeKey& key : studioUpgradeKeys) {
		if (key.studioFlags == flag) keys.push_back(key.studioUpgradeKey);
	}
	return keys;
}

// Returns a reference into data, so it must not outlive the asset.
const StudioUpgrades& StudioUpgradeKeys::Of(StudioUpgradeType type) const {
	const auto found = std::ranges::find(data, type, &StudioUpgrades::studioUpgradeType);
	if (found == data.end()) throw engine::ContentError(fmt::format("no titles for {}", engine::EnumName(type)));
	return *found;
}

}  // namespace game
