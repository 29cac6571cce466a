#include "engine/base/Sha256.h"
#include "server/Call.h"
#include "server/Connection.h"
#include "server/Database.h"
#include "server/Days.h"
#include "server/Ranking.h"
#include "server/Server.h"
#include "server/Title.h"

// Signing in and out, and what an account begins with.
namespace server {

namespace {

using namespace rules::protocol;

constexpr const char* Guest = "guest";
constexpr const char* Platform = "platform";

// Two of these numbers can't be guessed and don't meet.
std::string Secret(int words) {
	std::random_device device;
	std::string text;
	for (int i = 0; i < words; ++i) text += fmt::format("{:08X}", device());
	return text;
}

std::optional<int64_t> Owner(Database& database, const char* kind, const std::string& secret) {
	auto row = database.Ask("SELECT account FROM keys WHERE kind = ? AND secret = ?", kind, engine::Sha256(secret));
	return row.Next() ? std::optional(row.Integer(0)) : std::nullopt;
}

int64_t CreateAccount(Call& call, const char* kind, const std::string& secret) {
	const int64_t now = call.now.time_since_epoch().count();
	call.database.Do(
		"INSERT INTO accounts(player, created, MN, EN, energySince, FO, XP, GE, SK, RS) "
		"VALUES(?, ?, 0, ?, ?, 0, 0, 0, 0, 0)",
		Secret(2), now, rules::Energy::MaxEnergy, now);
	const int64_t account = call.database.LastId();
	call.database.Do("INSERT INTO keys(kind, secret, account) VALUES(?, ?, ?)", kind, engine::Sha256(secret), account);
	// So that a game that changes players doesn't keep the last one's friends.
	call.Load(account)->SetRecord(rules::PlayerReadonlyDataKeys::FriendsData, std::map<std::string, int>{});
	return account;
}

PlayerInfoPayload Everything(const Player& player) {
	return {player.Profile(),
			player.AllTold(),
			player.AllRecords(),
			player.Items(),
			player.Balances(),
			player.RechargeTimes(),
			{{rules::InfluencePointsStatistic, player.Balance(rules::Currency::Followers)}}};
}

bool IsCountry(const std::string& code) {
	return code.size() == 2 && std::all_of(code.begin(), code.end(), [](char c) { return c >= 'A' && c <= 'Z'; });
}

// Once a season, so that nobody wins in an empty country after the other.
void Move(Player& player, const std::string& country, int season) {
	constexpr const char* LastMove = "CountrySeason";
	if (!IsCountry(country) || country == player.Country()) return;
	if (!player.Country().empty() && player.Record<int>(LastMove) == season) return;
	player.SetCountry(country);
	player.SetRecord(LastMove, season);
}

LoginResult LogIn(Call& call, const char* kind, const std::string& secret, bool create, const std::string& country) {
	if (secret.empty()) throw Refusal("Nothing to sign in with", ErrorCode::BadRequest);
	if (secret.size() > 200) throw Refusal("The key is too long", ErrorCode::BadRequest);
	auto account = Owner(call.database, kind, secret);
	const bool created = !account && create;
	if (created) account = CreateAccount(call, kind, secret);
	if (!account) throw Refusal("Account not found", ErrorCode::AccountNotFound, 404);

	Ranking::EndSeasons(call);
	Player& player = *call.Load(*account);
	Move(player, country, Ranking::Season(call.now));

	BeginDay(player, call.now);

	LoginResult result;
	result.playFabId = player.Id();
	result.sessionTicket = Secret(5);
	result.entityToken = result.sessionTicket;
	result.entity = {player.Id(), "player"};
	result.newlyCreated = created;
	result.time = call.now;
	result.payload = Everything(player);
	call.database.Do("INSERT INTO sessions(ticket, account, began) VALUES(?, ?, ?)",
					 engine::Sha256(result.sessionTicket), *account, call.now.time_since_epoch().count());
	return result;
}

LoginResult LogInGuest(Call& call, const LoginWithCustomId& request) {
	return LogIn(call, Guest, request.customId, request.createAccount, request.countryCode);
}
const Serves logInGuest{LogInGuest, Admits::Everybody};

// A platform's code stands for its account: a desktop has no platform service that could be asked about it.
void RequirePlatforms(const Call& call) {
	if (!call.connection.server.GetOptions().platforms) throw Refusal("No platform signs players in here");
}

LoginResult LogInFromPlatform(Call& call, const LoginWithPlatform& request) {
	RequirePlatforms(call);
	return LogIn(call, Platform, request.serverAuthCode, request.createAccount, request.countryCode);
}
const Serves logInFromPlatform{LogInFromPlatform, Admits::Everybody};

Done Link(Call& call, const LinkPlatform& request) {
	RequirePlatforms(call);
	Player& caller = call.Caller();
	if (request.serverAuthCode.empty() || request.serverAuthCode.size() > 200)
		throw Refusal("Not a platform account", ErrorCode::BadRequest);
	const auto owner = Owner(call.database, Platform, request.serverAuthCode);
	if (owner && *owner != caller.Account() && !request.forceLink)
		throw Refusal("This platform account opens another player");
	call.database.Do("DELETE FROM keys WHERE kind = ? AND account = ?", Platform, caller.Account());
	call.database.Do("INSERT OR REPLACE INTO keys(kind, secret, account) VALUES(?, ?, ?)", Platform,
					 engine::Sha256(request.serverAuthCode), caller.Account());
	return {};
}
const Serves link{Link};

Done LogOutPlayer(Call& call, const LogOut&) {
	call.database.Do("DELETE FROM sessions WHERE ticket = ?", engine::Sha256(call.session));
	call.connection.Forget();
	return {};
}
const Serves logOut{LogOutPlayer};

PlayerInfoPayload TellEverything(Call& call, const GetPlayerInfo&) {
	return Everything(call.Caller());
}
const Serves tellEverything{TellEverything};

}  // namespace

}  // namespace server
