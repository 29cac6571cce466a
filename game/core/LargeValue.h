#pragma once

#include <array>
#include <string>
#include <string_view>

namespace game {

// Shortens numbers for the eye: 12345 becomes "12.3K".
class LargeValue {
public:
	static constexpr std::array<std::string_view, 5> largePointsShortcut{"", "K", "M", "B", "T"};
	static std::string_view GetLargeValue(int index) { return largePointsShortcut.at(static_cast<std::size_t>(index)); }
	static std::string GetStringWithValue(float value);
};

}  // namespace game
