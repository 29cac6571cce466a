#include "server/Ranking.h"

#include "server/Database.h"
#include "server/Player.h"

namespace server {

int PlaceOf(Database& database, const Player& player, const std::string& country) {
	const int followers = player.Balance(rules::Currency::Followers);
	auto row =
		country.empty()
			? database.Ask("SELECT count(*) FROM accounts WHERE FO > ?1 OR (FO = ?1 AND id < ?2)", followers,
						   player.Account())
			: database.Ask("SELECT count(*) FROM accounts WHERE country = ?3 AND (FO > ?1 OR (FO = ?1 AND id < ?2))",
						   followers, player.Account(), country);
	row.Next();
	return static_cast<int>(row.Integer(0));
}

}  // namespace server
