#include "engine/base/Sha256.h"
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Connection.h"
#include "server/Countries.h"
#include "server/Database.h"
#include "server/Days.h"
#include "server/Earnings.h"
#include "server/Ranking.h"
#include "server/Server.h"
#include "server/Title.h"

// Signing in and out, and what an account begins with.
namespace server {

namespace {

using namespace rules::protocol;

constexpr const char* Guest = "guest";
constexpr const char* Platform = "platform";
const Push PlaysElsewhere{"elsewhere", "", "", ""};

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

int KeysOf(Database& database, int64_t account) {
	auto row = database.Ask("SELECT COUNT(*) FROM keys WHERE account = ?", account);
	row.Next();
	return static_cast<int>(row.Integer(0));
}

// Whoever holds the secret gets in. One that opens another account goes on doing that.
void AddKey(Call& call, const char* kind, const std::string& secret, int64_t account) {
	if (secret.empty() || Owner(call.database, kind, secret) || KeysOf(call.database, account) >= call.limits.keys)
		return;
	call.database.Do("INSERT INTO keys(kind, secret, account) VALUES(?, ?, ?)", kind, engine::Sha256(secret), account);
}

int64_t CreateAccount(Call& call) {
	call.Keep(call.limits.sizeOfAnAccount);
	const int64_t now = call.now.time_since_epoch().count();
	call.database.Do(
		"INSERT INTO accounts(player, created, MN, EN, energySince, FO, XP, GE, SK, RS) "
		"VALUES(?, ?, 0, ?, ?, 0, 0, 0, 0, 0)",
		Secret(2), now, rules::Energy::MaxEnergy, now);
	const int64_t account = call.database.LastId();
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

// Once a season, so that nobody wins in an empty country after the other.
void Move(Player& player, const std::string& country, int season) {
	constexpr const char* LastMove = "CountrySeason";
	if (!Countries::Has(country) || country == player.Country()) return;
	if (!player.Country().empty() && player.Record<int>(LastMove) == season) return;
	player.SetCountry(country);
	player.SetRecord(LastMove, season);
}

// Nobody is asked who brings a platform's secret, so it must be one that can't be guessed.
void RequirePlatformSecret(const std::string& secret) {
	if (secret.size() != 64 || !std::ranges::all_of(secret, [](unsigned char c) { return std::isxdigit(c); }))
		throw Refusal("Not a platform's secret", ErrorCode::BadRequest);
}

// The device's goes first: what was played on it goes on there, whoever sits at it.
std::optional<int64_t> Known(Call& call, const std::string& device, const std::string& platform) {
	if (device.empty() && platform.empty()) throw Refusal("Nothing to sign in with", ErrorCode::BadRequest);
	if (device.size() > 200) throw Refusal("The key is too long", ErrorCode::BadRequest);
	if (!platform.empty()) RequirePlatformSecret(platform);
	if (call.connection.strangers >= call.limits.strangers) throw Refusal("Too many tries");
	auto account = Owner(call.database, Guest, device);
	if (!account) account = Owner(call.database, Platform, platform);
	if (!account) ++call.connection.strangers;
	return account;
}

// What one game does another one doesn't know, so the account goes on in the one that its player began last. Whose line
// was lost meanwhile hears it on coming back, and gets a session all the same: for what was done until then.
void GoOnInLatest(Call& call, int64_t began, bool comesBack) {
	const int64_t account = call.connection.account;
	const auto isLate = [&] {
		return call.database.Ask("SELECT 1 FROM sessions WHERE account = ? AND began > ?", account, began).Next();
	};
	if (comesBack && isLate()) return call.connection.Send(engine::ToJsonText(PlaysElsewhere));
	// Not the one that this very game has had so far.
	call.database.Do("DELETE FROM sessions WHERE account = ? AND began <> ? AND ticket <> ?", account, began,
					 engine::Sha256(call.session));
	call.connection.server.TellOthers(call.connection, PlaysElsewhere);
}

template <class Request>
LoginResult LogIn(Call& call, const Request& request) {
	auto account = Known(call, request.customId, request.serverAuthCode);
	const bool created = !account && request.createAccount;
	if (created) account = CreateAccount(call);
	if (!account) throw Refusal("Account not found", ErrorCode::AccountNotFound, 404);
	AddKey(call, Guest, request.customId, *account);
	AddKey(call, Platform, request.serverAuthCode, *account);

	Ranking::EndSeasons(call);
	Player& player = *call.Load(*account);
	Move(player, request.countryCode, Ranking::Season(call.now));

	BeginDay(player, call.now, call.title);
	// A studio earns from the first sign-in on, before anything is done in it.
	player.SetRecord(rules::PlayerReadonlyDataKeys::StudioData, StudioOf(player, call.now));

	call.connection.account = *account;
	LoginResult result;
	result.playFabId = player.Id();
	result.sessionTicket = Secret(5);
	result.entityToken = result.sessionTicket;
	result.entity = {player.Id(), "player"};
	result.newlyCreated = created;
	result.time = call.now;
	result.payload = Everything(player);
	const auto began =
		std::chrono::floor<std::chrono::milliseconds>(request.began.value_or(call.now));  // as it is told
	const int64_t time = engine::Utc(began).time_since_epoch().count();
	call.database.Do("INSERT INTO sessions(ticket, account, began) VALUES(?, ?, ?)",
					 engine::Sha256(result.sessionTicket), *account, time);
	GoOnInLatest(call, time, request.began.has_value());
	return result;
}

const Serves logInGuest{LogIn<LoginWithCustomId>, Admits::Everybody};
const Serves logInFromPlatform{LogIn<LoginWithPlatform>, Admits::Everybody};

Done Link(Call& call, const LinkPlatform& request) {
	Player& caller = call.Caller();
	RequirePlatformSecret(request.serverAuthCode);
	const auto owner = Owner(call.database, Platform, request.serverAuthCode);
	if (owner == caller.Account()) return {};
	if (owner && !request.forceLink) throw Refusal("This secret opens another player");
	if (owner && KeysOf(call.database, *owner) < 2) throw Refusal("Nothing else opens the other player");
	if (KeysOf(call.database, caller.Account()) >= call.limits.keys) throw Refusal("Too many keys");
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
