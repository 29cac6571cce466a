#pragma once

#include <string>

namespace engine {

// The player's own browser, for pages outside the game.
class Browser {
public:
	// Only web addresses. Without a window on a screen the log tells the address instead.
	static void Open(const std::string& address);
};

}  // namespace engine
