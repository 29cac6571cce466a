#include "engine/base/Reflect.h"

#include <algorithm>

namespace engine {

bool SameWithoutCase(std::string_view a, std::string_view b) {
	const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
	return a.size() == b.size() &&
		   std::equal(a.begin(), a.end(), b.begin(), [&](char x, char y) { return lower(x) == lower(y); });
}

}  // namespace engine
