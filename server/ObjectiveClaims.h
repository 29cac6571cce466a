#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace server {

class Player;

// How many objectives a player may still be paid for, and which ones were since the last refresh.
struct ObjectiveClaims {
	static constexpr int OfARefresh = 6;

	int left = OfARefresh;
	std::vector<std::string> claimed;

	static ObjectiveClaims Of(const Player& player);
	void Store(Player& player) const;

	// What was achieved before a refresh may be claimed after it.
	void Refresh();
};
BOOST_DESCRIBE_STRUCT(ObjectiveClaims, (), (left, claimed))

}  // namespace server
