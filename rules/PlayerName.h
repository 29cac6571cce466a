#pragma once

#include <string_view>

namespace rules {

struct PlayerName {
	// False for what one can't see, what turns the text around it, and what a label would take for its own marks.
	static bool IsReadable(std::string_view name);
};

}  // namespace rules
