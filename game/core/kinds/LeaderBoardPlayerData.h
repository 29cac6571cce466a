#pragma once

#include <boost/describe.hpp>

#include <optional>
#include <string>

namespace game {

// Also the classes of the items that the best of a season find in their inventories.
enum class LeaderBoardPlacement { GoldTrophy, SilverTrophy, BronzeTrophy, Other };
BOOST_DESCRIBE_ENUM(LeaderBoardPlacement, GoldTrophy, SilverTrophy, BronzeTrophy, Other)

// Where another player stands.
struct LeaderBoardPlayerData {
	std::optional<LeaderBoardPlacement> leaderBoardPlacement;
	int PlayerPlacementPosition = 0;
	std::string LeaderBoardCountry;  // code
};

}  // namespace game
