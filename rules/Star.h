#pragma once

#include <map>
#include <string>

#include "rules/Customization.h"

namespace rules {

// One of the city's famous people, whom a player with a city of their own finds on the board.
struct Star {
	std::string name;
	int level = 1;
	int followers = 0;
	std::map<Customization, std::string> outfit;

	std::string PlayerId() const { return "STAR" + name; }
};
BOOST_DESCRIBE_STRUCT(Star, (), (name, level, followers, outfit))

}  // namespace rules
