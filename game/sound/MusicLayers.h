#pragma once

#include <boost/describe.hpp>

namespace game {

// The layers of the city's music. Files may hold the numbers.
enum class MusicLayers { Base = 2, Club, Funny, Spacey, Percussion, Chase, BoomBox };
BOOST_DESCRIBE_ENUM(MusicLayers, Base, Club, Funny, Spacey, Percussion, Chase, BoomBox)

}  // namespace game
