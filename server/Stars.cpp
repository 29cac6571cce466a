/*
 * Puts the stars of stars.json into the database as ordinary accounts, in a single transaction.
 * For each one an account row is made or refreshed, then a player is loaded on it, given name,
 * outfit and title, and saved. Joining again updates the same accounts.
 */
#include "server/Stars.h"

#include <fstream>
#include <sstream>

#include "rules/CurrencyForumlas.h"
#include "rules/DataKeys.h"
#include "rules/Star.h"
#include "server/Player.h"
#include "server/Server.h"
#include "server/Title.h"

namespace server {

namespace {

std::vector<rules::Star> Read(const std::filesystem::path& file) {
	std::ostringstream text;
	text << std::ifstream(file, std::ios::binary).rdbuf();
	std::vector<rules::Star> stars;
	engine::ReadJson(engine::ParseJsonText(text.str()), stars, {.strict = true});
	return stars;
}

// Nobody can sign in to it.
int64_t Account(Database& database, const rules::Star& star, int64_t now) {
	// A star that already has an account keeps its id, creation time and balances; only followers
	// and XP are set anew from the file.
	database.Do(
		"INSERT INTO accounts(player, created, MN, EN, energySince, FO, XP, GE, SK, RS) "
		"VALUES(?, ?, 0, 0, ?, ?, ?, 0, 0, 0) ON CONFLICT(player) DO UPDATE SET FO = excluded.FO, XP = excluded.XP",
		star.PlayerId(), now, now, star.followers, rules::CurrencyForumlas::GetCurrentLevelXp(star.level) + 1);
	// Asked for by name, so that the id is found whether the row was inserted or updated.
	auto row = database.Ask("SELECT id FROM accounts WHERE player = ?", star.PlayerId());
	row.Next();
	return row.Integer(0);
}

}  // namespace

void Stars::Join(Server& server) {
	using Keys = rules::PlayerDataKeys;
	Database& database = server.GetDatabase();
	const engine::Utc now = server.Now();
	// Nothing is committed before the last star is saved.
	database.Begin();
	for (const rules::Star& star : Read(server.GetOptions().content / "stars.json")) {
		// The row has to exist first, as the player is loaded by its id.
		const int64_t account = Account(database, star, now.time_since_epoch().count());
		const auto player = Player::Load(database, server.GetTitle(), account, now);
		player->SetName(star.name);
		player->SetTold(Keys::EquipedCustomization, engine::ToJsonText(star.outfit));
		player->SetTold(Keys::EquipedEmote, "[]");
		player->SetTold(Keys::PlayerTitle, std::to_string(server.GetTitle().Tables().levels.TitleAt(star.level)));
		player->Save();
	}
	database.Commit();
}

}  // namespace server
