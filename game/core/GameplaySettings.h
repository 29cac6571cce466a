#pragma once

#include <boost/describe.hpp>

namespace game {

// Choices that last for one run of the game.
struct GameplaySettings {
	int CarControlId = 0;  // which layout the on-screen car controls have
};
BOOST_DESCRIBE_STRUCT(GameplaySettings, (), (CarControlId))

}  // namespace game
