#include "server/Stars.h"

#include <fstream>
#include <sstream>

#include "rules/CurrencyForumlas.h"
#include "rules/Customization.h"
#include "server/Player.h"
#include "server/Server.h"

namespace server {

namespace {

struct Star {
	std::string name;
	int followers = 0;
	int level = 1;
	std::map<rules::Customization, std::string> outfit;
};
BOOST_DESCRIBE_STRUCT(Star, (), (name, followers, level, outfit))

std::vector<Star> Read(const std::filesystem::path& file) {
	std::ostringstream text;
	text << std::ifstream(file, std::ios::binary).rdbuf();
	std::vector<Star> stars;
	engine::ReadJson(engine::ParseJsonText(text.str()), stars, {.strict = true});
	return stars;
}

// Nobody has this account yet, and nobody can sign in to it.
std::optional<int64_t> Account(Database& database, const Star& star, int64_t now) {
	const std::string id = "STAR" + star.name;
	{
		auto known = database.Ask("SELECT 1 FROM accounts WHERE player = ?", id);
		if (known.Next()) return {};
	}
	database.Do(
		"INSERT INTO accounts(player, created, MN, EN, energySince, FO, XP, GE, SK, RS) "
		"VALUES(?, ?, 0, 0, ?, ?, 0, 0, 0, 0)",
		id, now, now, star.followers);
	return database.LastId();
}

}  // namespace

void Stars::Join(Server& server) {
	using Keys = rules::PlayerDataKeys;
	Database& database = server.GetDatabase();
	const engine::Utc now = server.Now();
	database.Begin();
	for (const Star& star : Read(server.GetOptions().content / "stars.json")) {
		const auto account = Account(database, star, now.time_since_epoch().count());
		if (!account) continue;
		const auto player = Player::Load(database, server.GetTitle(), *account, now);
		player->SetName(star.name);
		const float experience = rules::CurrencyForumlas::GetRequiredXpForLevel(star.level);
		player->Grant(rules::Currency::Experience, static_cast<int>(experience) + 1);
		player->SetTold(Keys::EquipedCustomization, engine::ToJsonText(star.outfit));
		player->SetTold(Keys::EquipedEmote, "[]");
		player->SetTold(Keys::PlayerTitle, "-1");
		player->Save();
	}
	database.Commit();
}

}  // namespace server
