#pragma once

#include <string>

namespace game {

// A dark band behind a subtitle, so that it can be read over every picture.
struct SubTitleUtil {
	static std::string Mark(const std::string& text) { return "<mark=#00000080>" + text + "</mark>"; }
};

}  // namespace game
