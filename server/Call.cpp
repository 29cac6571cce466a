/*
 * Carries the state of one request: the players it touches are loaded when first asked for, shared
 * by whoever asks again, and written back together by Save. Spend, Keep and Next go to the
 * server's allowances, which outlive the call; a developer is exempt from all three.
 */
#include "server/Call.h"

#include "server/Connection.h"
#include "server/Database.h"
#include "server/Server.h"

namespace server {

using rules::protocol::ErrorCode;

Call::Call(Database& database, const Title& title, Connection& connection, std::mt19937_64& random, engine::Utc now,
		   const std::string& session, bool developer)
	: database(database),
	  title(title),
	  limits(connection.server.GetOptions().limits),
	  connection(connection),
	  random(random),
	  now(now),
	  session(session),
	  developer(developer) {}

Player& Call::Caller() {
	if (!caller_) throw Refusal("Sign in first", ErrorCode::NotSignedIn, 401);
	return *caller_;
}

void Call::SignIn(int64_t account) {
	caller_ = Load(account);
}

Player* Call::Find(const std::string& player) {
	std::optional<int64_t> account;
	{
		auto row = database.Ask("SELECT id FROM accounts WHERE player = ?", player);
		if (row.Next()) account = row.Integer(0);
	}
	return account ? Load(*account) : nullptr;
}

Player* Call::Load(int64_t account) {
	// One object for each account, so that changes made through Find and through Caller meet in
	// the same player. An entry that is still empty is tried again next time, and Save skips it.
	auto& player = players_[account];
	if (!player) player = Player::Load(database, title, account, now);
	return player.get();
}

bool Call::Spend(std::string_view what, const Allowance& allowance, int amount) {
	// For a developer nothing is counted, and nobody need be signed in.
	return developer || connection.server.allowances.Spend(Caller().Account(), what, allowance, now, amount);
}

void Call::Keep(std::size_t bytes) {
	const std::string& address = connection.address;
	if (address.empty() || developer) return;
	// The hash stands where an account's number would; the purpose named below keeps the two
	// apart.
	const auto place = static_cast<int64_t>(std::hash<std::string>()(address));
	// Even nothing costs one: 0 bytes count as 1, 2500 as 3.
	const int kilobytes = static_cast<int>(bytes / 1024) + 1;
	if (!connection.server.allowances.Spend(place, "kilobytes of an address", limits.kept, now, kilobytes))
		throw Refusal("So many have come from there today that there is no room for more until tomorrow");
}

engine::Utc Call::Next(std::string_view what, const Allowance& allowance) {
	return developer ? now : connection.server.allowances.Next(Caller().Account(), what, allowance, now);
}

void Call::Save() {
	for (auto& [account, player] : players_)
		if (player) player->Save();
}

}  // namespace server
