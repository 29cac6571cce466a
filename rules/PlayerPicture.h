#pragma once

#include <string_view>

namespace rules {

// What a player's picture may be: others have to fetch, keep and show it.
struct PlayerPicture {
	static constexpr std::size_t LargestFile = 512 * 1024;  // bytes
	static constexpr int LargestSide = 1024;                // pixels

	// Why the file can't be one; empty when it can. Reads no more than its head.
	static std::string_view FaultOf(std::string_view file);
};

}  // namespace rules
