/*
 * Keeps friend requests and friendships between the caller and one other player. An open request
 * is two entries, Sent with the one who asks and Received with the other, and the code here writes
 * or clears both together. Accepting, or asking somebody who has already asked, closes the request
 * and goes on to Befriend. Declining closes it, too, but leaves a note that blocks the same asker
 * for a day.
 */
#include "rules/PlayerResults.h"
#include "server/Call.h"
#include "server/Friends.h"

#include <ranges>

namespace server {

namespace {

// Whom a player has declined of late: they can't ask again the same day.
constexpr const char* Declined = "Declined";
using Times = std::map<std::string, engine::Utc>;

// The block runs for 24 hours from the moment of declining, whatever the calendar says: declined
// at 18:00, the asker is let through again at 18:00 the next day. A player without the record has
// declined nobody.
bool WasDeclined(const Call& call, const Player& by, const Player& asking) {
	const auto declined = by.Record<Times>(Declined).value_or(Times{});
	const auto found = declined.find(asking.Id());
	return found != declined.end() && found->second + std::chrono::days(1) > call.now;
}

void NoteDeclined(const Call& call, Player& by, const Player& asking) {
	auto declined = by.Record<Times>(Declined).value_or(Times{});
	// Drops just those notes that WasDeclined no longer counts, so the record doesn't grow with
	// old ones. The two comparisons have to stay opposites.
	std::erase_if(declined, [&](const auto& each) { return each.second + std::chrono::days(1) <= call.now; });
	declined[asking.Id()] = call.now;
	by.SetRecord(Declined, declined);
}

// One full side is enough, since a friendship counts for both. With a limit of 50, players with 50
// and 3 friends can't become friends, while 49 and 3 can.
bool HaveTooMany(const Call& call, const Player& one, const Player& other) {
	return std::max(Friends::Count(call, one), Friends::Count(call, other)) >= call.limits.friends;
}
const rules::ResultBase TooMany{507, "One of you has too many friends", {}};

// Whoever has asked hears of it.
void Befriend(Call& call, const Player& answering, const Player& asked) {
	Friends::Make(call, answering, asked);
	call.Tell(asked, rules::PubSubMessageType::FriendAccepted, Friends::Profile(call, answering));
}

// Two players who ask each other are friends at once.
rules::ResultBase SendFriendRequest(Call& call, const rules::PlayerPlayFabIdRequest& request) {
	Player& caller = call.Caller();
	Player& other = Friends::Other(call, request.playerPlayFabId);
	if (Friends::Are(call, caller, other)) return {409, "You are friends already", {}};
	if (HaveTooMany(call, caller, other)) return TooMany;
	const auto requests = Friends::Requests(caller);
	const auto open = requests.find(other.Id());
	if (open != requests.end() && open->second == Friends::Sent) return {409, "You have asked already", {}};
	// What is open and not Sent was sent by the other player, so this call answers it. It comes
	// before the look at declined requests: whoever was turned down today may still say yes to the
	// one who did it.
	if (open != requests.end()) {
		Friends::SetRequest(caller, other.Id(), {});
		Friends::SetRequest(other, caller.Id(), {});
		Befriend(call, caller, other);
		return {200, "", {}};
	}
	if (WasDeclined(call, other, caller)) return {403, "Not today", {}};
	// Counts only what the caller has sent, not what was received, and the new request isn't in it
	// yet. With a limit of 20, the twentieth goes through and the twenty-first is refused.
	const auto sent = std::ranges::count(requests | std::views::values, int{Friends::Sent});
	if (static_cast<std::size_t>(sent) >= call.limits.friendRequests) return {429, "Too many open requests", {}};
	Friends::MakeRoom(call, other, call.limits.friendRequests);
	Friends::SetRequest(caller, other.Id(), Friends::Sent);
	Friends::SetRequest(other, caller.Id(), Friends::Received);
	call.Tell(other, rules::PubSubMessageType::FriendRequest, Friends::Profile(call, caller));
	return {200, "", {}};
}
const CloudFunction sendFriendRequest{"SendFriendRequest", SendFriendRequest};

// Closes the other player's request; false when there is none.
bool CloseRequest(Player& caller, Player& other) {
	const auto requests = Friends::Requests(caller);
	const auto open = requests.find(other.Id());
	// Only a received request can be closed, so nobody can accept or decline the one they sent
	// themselves.
	if (open == requests.end() || open->second != Friends::Received) return false;
	Friends::SetRequest(caller, other.Id(), {});
	Friends::SetRequest(other, caller.Id(), {});
	return true;
}

rules::ResultBase AcceptFriendRequest(Call& call, const rules::PlayerPlayFabIdRequest& request) {
	Player& other = Friends::Other(call, request.playerPlayFabId);
	// Comes before CloseRequest, so that a refusal leaves the request open and it can be accepted
	// once there is room.
	if (HaveTooMany(call, call.Caller(), other)) return TooMany;
	if (!CloseRequest(call.Caller(), other)) return {404, "There is no such request", {}};
	Befriend(call, call.Caller(), other);
	return {200, "", {}};
}
const CloudFunction acceptFriendRequest{"AcceptFriendRequest", AcceptFriendRequest};

rules::ResultBase DeclineFriendRequest(Call& call, const rules::PlayerPlayFabIdRequest& request) {
	Player& other = Friends::Other(call, request.playerPlayFabId);
	if (!CloseRequest(call.Caller(), other)) return {404, "There is no such request", {}};
	// Noted only after a request was really closed; a call without one blocks nobody.
	NoteDeclined(call, call.Caller(), other);
	return {200, "", {}};
}
const CloudFunction declineFriendRequest{"DeclineFriendRequest", DeclineFriendRequest};

rules::ResultBase RemoveFriend(Call& call, const rules::PlayerPlayFabIdRequest& request) {
	Player& other = Friends::Other(call, request.playerPlayFabId);
	if (!Friends::Are(call, call.Caller(), other)) return {404, "You are not friends", {}};
	Friends::Part(call, call.Caller(), other);
	return {200, "", {}};
}
const CloudFunction removeFriend{"RemoveFriend", RemoveFriend};

rules::FriendsMiniProfileResult GetFriendsList(Call& call, const rules::RequestsBase&) {
	rules::FriendsMiniProfileResult result;
	result.ResponseCode = 200;
	// An account that can't be loaded is left out of the list, and the rest is still answered.
	for (const int64_t account : Friends::Of(call, call.Caller()))
		if (const Player* player = call.Load(account)) result.friends.push_back(Friends::Profile(call, *player));
	return result;
}
const CloudFunction getFriendsList{"GetFriendsList", GetFriendsList};

}  // namespace

}  // namespace server
