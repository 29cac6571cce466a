#pragma once

#include "rules/Daily.h"

#include <string>
#include <vector>

namespace server {

class Player;

// A player's objectives of the day, with the state that the game last told of one of them taken over: progress only
// grows, and what was claimed stays claimed.
class Objectives {
public:
	// Refuses a state that belongs to none of them.
	Objectives(const Player& player, const std::string& state);

	rules::DailyObjectiveData& Told() { return all_[told_]; }
	void Store(Player& player) const;

private:
	std::vector<rules::DailyObjectiveData> all_;
	std::size_t told_ = 0;
};

}  // namespace server
