/*
 * Ranks accounts by followers and, once a month, stores the standing and gives out trophies.
 * EndSeasons compares the current month with the one noted in the database; when a later one has
 * begun, Reward runs for the world and then for the countries that have players, with the winners
 * that Best picks. TopOf reads back what Reward stored, while Top and PlaceOf go by the accounts
 * as they are now.
 */
#include "server/Ranking.h"

#include "rules/Tables.h"
#include "server/Call.h"
#include "server/Connection.h"
#include "server/Countries.h"
#include "server/Database.h"
#include "server/Introduction.h"
#include "server/Server.h"
#include "server/Title.h"

namespace server {

using rules::protocol::LeaderboardEntry;

namespace {

// Accounts, the best first. An empty country is the world, and -1 all of it.
Database::Rows ByFollowers(const Call& call, const std::string& country, int count) {
	if (country.empty()) return call.database.Ask("SELECT id FROM accounts ORDER BY FO DESC, id LIMIT ?", count);
	return call.database.Ask("SELECT id FROM accounts WHERE country = ?2 ORDER BY FO DESC, id LIMIT ?1", count,
							 country);
}

}  // namespace

// Months are numbered through, so neighbouring seasons differ by one even over New Year. March
// 2024 is 2024 * 12 + 3 - 1 = 24290.
int Ranking::Season(engine::Utc time) {
	const std::chrono::year_month_day day(std::chrono::floor<std::chrono::days>(time));
	return static_cast<int>(day.year()) * 12 + static_cast<int>(static_cast<unsigned>(day.month())) - 1;
}

engine::Utc Ranking::SeasonEnd(int season) {
	using namespace std::chrono;
	// For December 2024, season 24299, 24300 / 12 gives 2025 and 24300 % 12 + 1 gives January.
	return sys_days(
		year_month_day(year((season + 1) / 12), month(static_cast<unsigned>((season + 1) % 12) + 1), day(1)));
}

std::optional<engine::Utc> Ranking::NextReset(const Call& call) {
	if (call.connection.server.GetOptions().isOwnCity) return {};
	return SeasonEnd(Season(call.now));
}

int Ranking::PlaceOf(const Call& call, const Player& player, const std::string& country) {
	const int followers = player.Balance(rules::Currency::Followers);
	// Counts those ahead, with ties broken by id as in ByFollowers. The inner limit ends the
	// search after CountedPlaces rows, however many accounts there are.
	auto row = country.empty() ? call.database.Ask(
									 "SELECT count(*) FROM (SELECT 1 FROM accounts "
									 "WHERE FO > ?1 OR (FO = ?1 AND id < ?2) LIMIT ?3)",
									 followers, player.Account(), CountedPlaces)
							   : call.database.Ask(
									 "SELECT count(*) FROM (SELECT 1 FROM accounts "
									 "WHERE country = ?4 AND (FO > ?1 OR (FO = ?1 AND id < ?2)) LIMIT ?3)",
									 followers, player.Account(), CountedPlaces, country);
	row.Next();
	const int counted = static_cast<int>(row.Integer(0));
	if (counted < CountedPlaces) return counted;
	return std::max(counted, call.connection.server.crowd.PlaceOf(call.database, country, followers, call.now));
}

LeaderboardEntry Ranking::Entry(Call&, const Player& player, int place) {
	const auto profile = player.Profile();
	return {player.Id(), profile.displayName.value_or(""), profile.avatarUrl, place,
			player.Balance(rules::Currency::Followers)};
}

std::vector<LeaderboardEntry> Ranking::Top(Call& call, const std::string& country, int count) {
	std::vector<int64_t> accounts;
	for (auto row = ByFollowers(call, country, count); row.Next();) accounts.push_back(row.Integer(0));
	std::vector<LeaderboardEntry> entries;
	for (const int64_t account : accounts)
		entries.push_back(Entry(call, *call.Load(account), static_cast<int>(entries.size())));
	return entries;
}

std::vector<LeaderboardEntry> Ranking::TopOf(Call& call, int season, const std::string& country, int count) {
	std::vector<std::pair<int64_t, int>> places;
	for (auto row = call.database.Ask("SELECT account, followers FROM places WHERE season = ? AND country = ? "
									  "ORDER BY place LIMIT ?",
									  season, country, count);
		 row.Next();)
		places.emplace_back(row.Integer(0), static_cast<int>(row.Integer(1)));
	std::vector<LeaderboardEntry> entries;
	for (const auto& [account, followers] : places) {
		const Player* player = call.Load(account);
		// The ones behind a skipped account move up, since a place is the number of entries so
		// far: without the second of three, the third gets place 1.
		if (!player) continue;
		entries.push_back(Entry(call, *player, static_cast<int>(entries.size())));
		// Entry put in the followers of today; the board needs those of the season's end.
		entries.back().value = followers;
	}
	return entries;
}

void Ranking::EndSeasons(Call& call) {
	const int season = Season(call.now);
	std::optional<int> noted;
	{
		// The block ends this reading before the table is rewritten below.
		auto row = call.database.Ask("SELECT season FROM seasons");
		if (row.Next()) noted = static_cast<int>(row.Integer(0));
	}
	if (noted == season) return;
	call.database.Do("DELETE FROM seasons");
	call.database.Do("INSERT INTO seasons(season) VALUES(?)", season);
	// The clock was ahead: those seasons are still to come.
	if (noted > season) call.database.Do("DELETE FROM places WHERE season >= ?", season);
	// Nothing is rewarded on the very first run, after the clock was set back, or where the board
	// has no reset.
	if (!noted || *noted > season || !NextReset(call)) return;

	std::vector<std::string> countries{""};
	for (auto row = call.database.Ask("SELECT DISTINCT country FROM accounts WHERE country != ''"); row.Next();)
		if (Countries::Has(row.Text(0))) countries.push_back(row.Text(0));
	// Just the month before this one is rewarded. If March was noted and it is now June, places
	// are stored for May and none for March or April.
	for (const auto& country : countries) Reward(call, season - 1, country);
}

// Whoever can't have played to the end of the introduction makes no contest, nor wins one.
std::vector<Player*> Ranking::Best(Call& call, const std::string& country) {
	std::vector<Player*> best;
	// No limit in the query, because those still in the introduction are passed over and don't use
	// up a place.
	for (auto row = ByFollowers(call, country, -1); best.size() < RewardedPlaces && row.Next();) {
		Player* player = call.Load(row.Integer(0));
		if (player->Balance(rules::Currency::Followers) == 0) break;
		if (Introduction::Of(*player).ended) best.push_back(player);
	}
	return best;
}

void Ranking::Reward(Call& call, int season, const std::string& country) {
	const auto best = Best(call, country);
	for (std::size_t place = 0; place < best.size(); ++place) {
		Player& player = *best[place];
		call.database.Do("INSERT INTO places(season, country, place, account, followers) VALUES(?, ?, ?, ?, ?)", season,
						 country, static_cast<int>(place), player.Account(),
						 player.Balance(rules::Currency::Followers));
		// The world, and a country with fewer than ten winners, get their places stored but no
		// trophies.
		if (country.empty() || best.size() < PlayersForTrophies) continue;
		// The item says which place it was, and waits for its reward to be claimed.
		const auto trophy = static_cast<rules::LeaderBoardPlacement>(std::min<std::size_t>(place, 3));
		// Places 0, 1 and 2 have a trophy each, and those from 3 on share the fourth. Without such
		// an item in the title nothing is given.
		if (const auto* item = call.title.Item(engine::EnumName(trophy))) player.Give(*item);
	}
}

}  // namespace server
