#pragma once

#include <boost/describe.hpp>

namespace game {

// What can well up in somebody until it breaks out. Authored data stores the numbers.
enum class Stat { Dance, Frustration, Annoyed, Clapping };
BOOST_DESCRIBE_ENUM(Stat, Dance, Frustration, Annoyed, Clapping)

}  // namespace game
