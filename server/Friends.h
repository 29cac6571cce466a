#pragma once

#include "rules/PlayerResults.h"

#include <map>
#include <string>
#include <vector>

namespace server {

class Call;
class Player;

// Who is friends with whom, and who asked.
struct Friends {
	enum Request { Sent, Received };

	// Open requests by the other player's id. The game reads them under "FriendsData".
	static std::map<std::string, int> Requests(const Player& player);
	static void SetRequest(Player& player, const std::string& other, std::optional<Request> request);
	// Closes the oldest that the player hasn't answered when there are so many, so that nobody's door can be blocked.
	static void MakeRoom(Call& call, Player& player, std::size_t limit);

	static bool Are(const Call& call, const Player& one, const Player& other);
	static void Make(Call& call, const Player& one, const Player& other);
	static void Part(Call& call, const Player& one, const Player& other);
	static std::vector<int64_t> Of(const Call& call, const Player& player);
	static int Count(const Call& call, const Player& player);

	static rules::FriendMiniProfile Profile(const Call& call, const Player& player);
	// The other player that a request is about; refused when it is nobody or the caller.
	static Player& Other(Call& call, const std::string& player);
};

}  // namespace server
