#pragma once

#include <boost/describe.hpp>

namespace game {

// How the player plays on this device.
struct GameplaySettings {
	int CarControlId = 0;  // which layout the on-screen car controls have
};
BOOST_DESCRIBE_STRUCT(GameplaySettings, (), (CarControlId))

}  // namespace game
