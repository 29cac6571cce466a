/*
 * Answers two questions about a ranking: who leads it, and where one player stands. Both read the
 * country out of the statistic's name first, leave the counting to Ranking and return the season
 * along with the entries.
 */
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Ranking.h"

namespace server {

namespace {

using namespace rules::protocol;

constexpr int MostEntries = 100;

// "InfluencePoints", or the same with a country's code behind it.
std::string CountryOf(const std::string& statistic) {
	const std::string base = rules::InfluencePointsStatistic;
	// Exactly two more characters pass, whatever they are: "InfluencePointsDE" gives "DE", the
	// bare name gives an empty country, and "InfluencePointsD" is refused.
	if (!statistic.starts_with(base) || (statistic.size() != base.size() && statistic.size() != base.size() + 2))
		throw Refusal("There is no such statistic", ErrorCode::NotFound, 404);
	return statistic.substr(base.size());
}

Leaderboard ShowTop(Call& call, const GetLeaderboard& request) {
	const std::string country = CountryOf(request.statisticName);
	const int count = std::clamp(request.maxResultsCount, 0, MostEntries);
	const int season = Ranking::Season(call.now);
	// Another season has no next reset to tell. Whoever names the current season gets the same
	// answer as whoever names none.
	if (request.version && *request.version != season)
		return {Ranking::TopOf(call, *request.version, country, count), *request.version, {}};
	return {Ranking::Top(call, country, count), season, Ranking::NextReset(call)};
}
const Serves showTop{ShowTop};

Leaderboard ShowPlayer(Call& call, const GetLeaderboardAroundPlayer& request) {
	const std::string country = CountryOf(request.statisticName);
	const Player* player = request.playFabId.empty() ? &call.Caller() : call.Find(request.playFabId);
	if (!player) throw Refusal("There is no such player", ErrorCode::NotFound, 404);
	const int season = Ranking::Season(call.now);
	// The list holds this player's entry alone, without neighbours.
	return {
		{Ranking::Entry(call, *player, Ranking::PlaceOf(call, *player, country))}, season, Ranking::NextReset(call)};
}
const Serves showPlayer{ShowPlayer};

}  // namespace

}  // namespace server
