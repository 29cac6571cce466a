#pragma once

#include <string>

namespace engine {

// What the player copied, here or in another program. Without a window the game keeps it to itself.
class Clipboard {
public:
	static std::string Text();
	static void Set(const std::string& text);
};

}  // namespace engine
