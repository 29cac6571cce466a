/*
 * Judges a name by its UTF-16 units, each with the one before it, and refuses it at the first that
 * can't be shown as it stands.
 */
#include "rules/PlayerName.h"

#include <algorithm>
#include <iterator>

#include "rules/Utf16.h"

namespace rules {

namespace {

struct Range {
	char16_t first;
	char16_t last;
};

// Characters beyond 0xFFFF come as two units; 0xDB40 to 0xDB43 are first halves.
constexpr Range Invisible[]{{0x00AD, 0x00AD}, {0x0600, 0x0605}, {0x061C, 0x061C}, {0x115F, 0x1160}, {0x180E, 0x180E},
							{0x200B, 0x200F}, {0x2028, 0x202E}, {0x2060, 0x206F}, {0x3164, 0x3164}, {0xDB40, 0xDB43},
							{0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFD}};
constexpr Range Blank[]{{' ', ' '},       {0x00A0, 0x00A0}, {0x1680, 0x1680}, {0x2000, 0x200D},
						{0x202F, 0x202F}, {0x205F, 0x205F}, {0x2800, 0x2800}, {0x3000, 0x3000}};

template <std::size_t N>
bool Has(const Range (&ranges)[N], char16_t c) {
	return std::any_of(std::begin(ranges), std::end(ranges), [c](Range r) { return c >= r.first && c <= r.last; });
}

bool IsJoiner(char16_t c) {
	return c == 0x200C || c == 0x200D;
}

}  // namespace

bool PlayerName::IsReadable(std::string_view name) {
	const std::u16string units = ToUtf16(name);
	for (std::size_t i = 0; i < units.size(); ++i) {
		const char16_t before = i > 0 ? units[i - 1] : u' ';
		// Between the letters of some scripts, and in pictures made of several.
		const bool joins = IsJoiner(units[i]) && before >= 0x0600 && !IsJoiner(before);
		// A joiner at the start, after another or after a Latin letter is refused: 'a' is 0x0061,
		// below 0x0600.
		if (Has(Invisible, units[i]) && !joins) return false;
		// "<b" and "</" are refused, "<3" passes.
		const bool opensMark = before == '<' && (units[i] == '/' || (units[i] >= 'A' && units[i] <= 'z'));
		if (opensMark) return false;
	}
	// An empty name is refused too, since all_of holds for no units.
	return !std::all_of(units.begin(), units.end(), [](char16_t c) { return Has(Blank, c); });
}

}  // namespace rules
