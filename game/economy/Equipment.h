#pragma once

#include <string>

namespace game {

// Something to throw, as the tools shop offers it.
struct Equipment {
	std::string Name;  // its id in the catalogue
	int price = 0;     // money
	int level = 0;     // of the player
};

}  // namespace game
