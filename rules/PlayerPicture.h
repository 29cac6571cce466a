#pragma once

#include <string_view>

namespace rules {

// What a player's picture may be: others have to fetch, keep and show it.
struct PlayerPicture {
	static constexpr std::size_t LargestFile = 512 * 1024;  // bytes
	static constexpr int LargestSide = 1024;                // pixels
	static constexpr int MostScans = 50;                    // each takes as long as a whole picture

	// Why the file can't be one; empty when it can. Doesn't unpack it.
	static std::string_view FaultOf(std::string_view file);
};

}  // namespace rules
