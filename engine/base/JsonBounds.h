#pragma once

#include <string_view>

namespace engine {

// What a text that somebody else wrote may be like. A large object takes quadratic time to read, and a deep one all of
// the stack.
struct JsonBounds {
	int deepest = 32;
	int mostMembers = 500;  // of one object or list

	// Counted without reading it. Only for a reader that takes no comments: they could hide members from the count.
	bool Hold(std::string_view text) const;
};

}  // namespace engine
