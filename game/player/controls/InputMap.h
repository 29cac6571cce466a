#pragma once

#include <boost/describe.hpp>

namespace game {

// The situations among which the player's controls are switched.
enum class InputMap { Player, Car };
BOOST_DESCRIBE_ENUM(InputMap, Player, Car)

}  // namespace game
