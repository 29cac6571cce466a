/*
 * Loads and stores the player's count of paid objectives, and renews it at a refresh.
 */
#include "server/ObjectiveClaims.h"

#include "server/Player.h"

namespace server {

namespace {

constexpr const char* ClaimsKey = "ObjectiveClaims";

}  // namespace

ObjectiveClaims ObjectiveClaims::Of(const Player& player) {
	return player.Record<ObjectiveClaims>(ClaimsKey).value_or(ObjectiveClaims{});
}

void ObjectiveClaims::Store(Player& player) const {
	player.SetRecord(ClaimsKey, *this);
}

void ObjectiveClaims::Refresh() {
	// Unused claims carry over, up to two refreshes' worth: 3 left become 9, 8 left become 12.
	left = std::min(left + OfARefresh, 2 * OfARefresh);
	claimed.clear();
}

}  // namespace server
