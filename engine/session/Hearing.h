#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/base/Json.h"

namespace engine {

// What a session hears of all that its players say: nothing too long, too deep or without end, and no more wishes than
// somebody who plays has. Their own games stay far below.
class Hearing {
public:
	static constexpr std::size_t LongestMessage = 16 << 10;  // bytes
	static constexpr float Farthest = 5000;                  // metres from the middle of the world

	// Empty for what can't be meant well. Of each player's mistakes the log tells the first.
	std::optional<Json> Read(int player, const std::string& text);
	void Refuse(int player, std::string_view why);
	// Whether a player may have something done once more that costs this machine time.
	bool Grant(int player, int wishes = 1);
	void Forget(int player) { players_.erase(player); }

private:
	struct Player {
		double whole = 0;  // when all that they may wish for will have come back, in seconds of real time
		bool refused = false;
	};
	std::map<int, Player> players_;
};

}  // namespace engine
