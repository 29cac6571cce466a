/*
 * Enumerations described to Boost, so that code can read and write them by name.
 */
#pragma once

#include <boost/describe.hpp>

namespace rules {

enum class MissionDifficulty { Easy, Meduim, Hard };
BOOST_DESCRIBE_ENUM(MissionDifficulty, Easy, Meduim, Hard)

enum class MissionGenre { Promotion, Charity, Sponsor };
BOOST_DESCRIBE_ENUM(MissionGenre, Promotion, Charity, Sponsor)

}  // namespace rules
