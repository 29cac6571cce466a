#pragma once

#include <string>

namespace game {

// A name as other players see it: without what makes it unique, and at most so many letters long. Whoever's name can't
// be shown to everybody is a "Player".
struct PlayerName {
	static constexpr int Letters = 16;
	static std::string Of(std::string name);
};

}  // namespace game
