/*
 * Finds an enumeration entry by name, taking ASCII letters of either case as equal; of two names
 * that differ only in case, the first entry wins.
 */
#include "engine/base/Reflect.h"

#include <algorithm>

namespace engine {

bool SameWithoutCase(std::string_view a, std::string_view b) {
	const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
	return a.size() == b.size() &&
		   std::equal(a.begin(), a.end(), b.begin(), [&](char x, char y) { return lower(x) == lower(y); });
}

std::optional<int64_t> EnumValueOf(std::span<const EnumEntry> entries, std::string_view name) {
	for (const EnumEntry& entry : entries) {
		if (SameWithoutCase(entry.name, name)) return entry.value;
	}
	return std::nullopt;
}

}  // namespace engine
