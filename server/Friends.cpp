/*
 * Keeps friendships in the database and open requests in the records of the players. A friendship
 * is two rows, one each way, so a player's friends are found by the account column alone. Requests
 * stand in a map by the other player's id, and those received also in a list by arrival, from
 * which MakeRoom drops the oldest.
 */
#include "server/Friends.h"

#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Database.h"
#include "server/Title.h"

namespace server {

using Keys = rules::PlayerReadonlyDataKeys;

namespace {

// Whoever asks a player, the first one first.
constexpr const char* WaitingRequests = "WaitingRequests";

std::vector<std::string> Waiting(const Player& player) {
	return player.Record<std::vector<std::string>>(WaitingRequests).value_or(std::vector<std::string>{});
}

}  // namespace

std::map<std::string, int> Friends::Requests(const Player& player) {
	return player.Record<std::map<std::string, int>>(Keys::FriendsData).value_or(std::map<std::string, int>{});
}

void Friends::SetRequest(Player& player, const std::string& other, std::optional<Request> request) {
	auto requests = Requests(player);
	if (request)
		requests[other] = *request;
	else
		requests.erase(other);
	player.SetRecord(Keys::FriendsData, requests);

	// The map is sorted by id and can't tell who came first, so this list must change along with
	// it. A request received again moves to the end.
	auto waiting = Waiting(player);
	const auto removed = std::erase(waiting, other);
	// An empty request never equals Received, so a removal only takes the other player off the
	// list.
	if (request == Received) waiting.push_back(other);
	if (request == Received || removed > 0) player.SetRecord(WaitingRequests, waiting);
}

// Drops one request at most: with a limit of 3 and 3 waiting, 2 are left. The limit must be at
// least 1, or an empty list would be asked for its first entry.
void Friends::MakeRoom(Call& call, Player& player, std::size_t limit) {
	const auto waiting = Waiting(player);
	if (waiting.size() < limit) return;
	// The sender's side goes too, or it would still show a request that nobody holds. If the
	// sender can't be found, the player's own side is cleared all the same.
	if (Player* oldest = call.Find(waiting.front())) SetRequest(*oldest, player.Id(), {});
	SetRequest(player, waiting.front(), {});
}

bool Friends::Are(const Call& call, const Player& one, const Player& other) {
	return call.database.Ask("SELECT 1 FROM friends WHERE account = ? AND friend = ?", one.Account(), other.Account())
		.Next();
}

void Friends::Make(Call& call, const Player& one, const Player& other) {
	// Pairs that are there already are ignored, so making the same friends twice does no harm.
	for (const auto& [a, b] : {std::pair(&one, &other), std::pair(&other, &one)})
		call.database.Do("INSERT OR IGNORE INTO friends(account, friend) VALUES(?, ?)", a->Account(), b->Account());
}

void Friends::Part(Call& call, const Player& one, const Player& other) {
	call.database.Do("DELETE FROM friends WHERE (account = ?1 AND friend = ?2) OR (account = ?2 AND friend = ?1)",
					 one.Account(), other.Account());
}

std::vector<int64_t> Friends::Of(const Call& call, const Player& player) {
	std::vector<int64_t> friends;
	for (auto row = call.database.Ask("SELECT friend FROM friends WHERE account = ?", player.Account()); row.Next();)
		friends.push_back(row.Integer(0));
	return friends;
}

int Friends::Count(const Call& call, const Player& player) {
	auto row = call.database.Ask("SELECT count(*) FROM friends WHERE account = ?", player.Account());
	// A count gives one row even without friends, so its 0 can be read without a check.
	row.Next();
	return static_cast<int>(row.Integer(0));
}

rules::FriendMiniProfile Friends::Profile(const Call& call, const Player& player) {
	rules::FriendMiniProfile profile;
	profile.FollowersAmount = player.Balance(rules::Currency::Followers);
	profile.PlayerLevel = player.Level();
	profile.PlayerName = player.Name().value_or("");
	profile.PlayerId = player.Id();
	const auto& track = call.title.Tables().levels.awards;
	const int place = player.Told<int>(rules::PlayerDataKeys::PlayerTitle).value_or(-1);
	// The title is kept as a position in the level awards; one outside the track, or none at all,
	// leaves the title as it was.
	if (place >= 0 && place < static_cast<int>(track.size()))
		profile.PlayerTitle = track[static_cast<std::size_t>(place)].award.stringValue;
	return profile;
}

Player& Friends::Other(Call& call, const std::string& player) {
	Player* other = call.Find(player);
	if (!other) throw Refusal("There is no such player", rules::protocol::ErrorCode::NotFound, 404);
	// Compares addresses, so it relies on Find returning the same object as Caller for the same
	// player.
	if (other == &call.Caller()) throw Refusal("That is you");
	return *other;
}

}  // namespace server
