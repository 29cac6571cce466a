#pragma once

#include <boost/describe.hpp>

namespace game {

// The kinds of advertisements that the game has room for.
enum class AdUnit { Interstitial, Rewarded, Banner };
BOOST_DESCRIBE_ENUM(AdUnit, Interstitial, Rewarded, Banner)

}  // namespace game
