/*
 * Estimates a player's rank by followers from hourly snapshots, one for each country asked for,
 * which hold the follower count of every hundredth player.
 */
#include "server/Crowd.h"

#include "server/Database.h"

#include <algorithm>
#include <functional>

namespace server {

int Crowd::PlaceOf(Database& database, const std::string& country, int followers, engine::Utc now) {
	Steps& steps = countries_[country];
	// A new entry has the zero time and so is taken at once; one from the future is taken again,
	// since the clock was set back.
	if (steps.taken + std::chrono::hours(1) < now || steps.taken > now) steps = Take(database, country, now);
	// Counts the steps with more followers: among 900, 500 and 200, a player with 300 gets 2 * 100
	// = 200.
	const auto place = std::ranges::lower_bound(steps.followers, followers, std::greater{});
	return static_cast<int>(place - steps.followers.begin()) * Step;
}

Crowd::Steps Crowd::Take(Database& database, const std::string& country, engine::Utc now) {
	Steps steps{{}, now};
	int place = 0;
	for (auto row = country.empty()
						? database.Ask("SELECT FO FROM accounts ORDER BY FO DESC, id")
						: database.Ask("SELECT FO FROM accounts WHERE country = ? ORDER BY FO DESC, id", country);
		 row.Next(); ++place)
		if (place % Step == 0) steps.followers.push_back(static_cast<int>(row.Integer(0)));
	return steps;
}

}  // namespace server
