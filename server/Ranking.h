#pragma once

#include "engine/base/DateTime.h"
#include "rules/Protocol.h"

#include <optional>
#include <string>

namespace server {

class Call;
class Player;

// Players by followers, in the world and in each country. A season is a month; its end is noted, and rewarded, once
// somebody signs in after it.
struct Ranking {
	static constexpr int RewardedPlaces = 15;
	static constexpr std::size_t PlayersForTrophies = 10;  // fewer in a country are no contest

	static int Season(engine::Utc time);
	static engine::Utc SeasonEnd(int season);
	// When the board begins anew; never in a player's own city.
	static std::optional<engine::Utc> NextReset(const Call& call);

	static constexpr int CountedPlaces = 1000;  // behind them a place is told to the nearest hundred

	// 0 is the first place. An empty country is the world.
	static int PlaceOf(const Call& call, const Player& player, const std::string& country);
	static std::vector<rules::protocol::LeaderboardEntry> Top(Call& call, const std::string& country, int count);
	// As it stood at the end of that season.
	static std::vector<rules::protocol::LeaderboardEntry> TopOf(Call& call, int season, const std::string& country,
																int count);
	static rules::protocol::LeaderboardEntry Entry(Call& call, const Player& player, int place);

	static void EndSeasons(Call& call);

private:
	static std::vector<Player*> Best(Call& call, const std::string& country);
	static void Reward(Call& call, int season, const std::string& country);
};

}  // namespace server
