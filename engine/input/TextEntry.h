#pragma once

#include <string>

namespace engine {

// What a player types into a text field: text, text still being put together, or a key that edits.
struct TextEntry {
	enum class Kind { Text, Composing, Key };
	Kind kind = Kind::Text;
	// UTF-8; for a key its name as in the controls' paths: "backspace", "leftArrow", "enter", "v".
	std::string text;
	bool shift = false;
	bool control = false;  // Command on a Mac
};

}  // namespace engine
