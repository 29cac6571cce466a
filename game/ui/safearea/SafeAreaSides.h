#pragma once

#include <boost/describe.hpp>

namespace game {

// Edges of the screen; the values are sums.
enum class SafeAreaSides {
	None = 0,
	Left = 1,
	Right = 2,
	LeftRight = 3,
	Top = 4,
	Bottom = 8,
	TopBottom = 12,
	Default = -9,  // all but the bottom
	All = -1
};
BOOST_DESCRIBE_ENUM(SafeAreaSides, None, Left, Right, LeftRight, Top, Bottom, TopBottom, Default, All)

}  // namespace game
