/*
 * Compares two floats with an absolute tolerance.
 */
#pragma once

#include <cmath>

namespace game {

class Functions {
public:
	// The threshold itself still counts as equal, and a NaN on either side gives false.
	static bool FastApproximately(float a, float b, float threshold) { return std::abs(a - b) <= threshold; }
};

}  // namespace game
