#include "game/core/LargeValue.h"

#include <fmt/core.h>

#include <cmath>

namespace game {

std::string LargeValue::GetStringWithValue(float value) {
	std::size_t index = 0;
	// Halves go up, as people round; the decimal is dropped when it is 0.
	double tenths = std::round(static_cast<double>(value) * 10);
	while (tenths >= 10000 && index + 1 < largePointsShortcut.size()) {
		value /= 1000;
		++index;
		tenths = std::round(static_cast<double>(value) * 10);
	}
	const double shown = tenths == 0 ? 0 : tenths / 10;
	const bool whole = std::fmod(tenths, 10) == 0;
	return fmt::format("{:.{}f}{}", shown, whole ? 0 : 1, largePointsShortcut[index]);
}

}  // namespace game
