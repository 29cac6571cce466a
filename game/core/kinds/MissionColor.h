#pragma once

#include <boost/describe.hpp>

namespace game {

// Tells the running missions apart, on the map and on their cards.
enum class MissionColor { Blue, Green, Red };
BOOST_DESCRIBE_ENUM(MissionColor, Blue, Green, Red)

}  // namespace game
