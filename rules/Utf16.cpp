/*
 * Turns UTF-8 into UTF-16 and back without ever failing: whatever is malformed becomes U+FFFD.
 * Next takes one character off the front of the text and ToUtf16 repeats that until nothing is
 * left, while FromUtf16 walks the units and joins pairs of halves itself.
 */
#include "rules/Utf16.h"

namespace rules {
namespace {

constexpr char32_t Unknown = 0xFFFD;

bool IsHighHalf(char16_t unit) {
	return (unit & 0xFC00) == 0xD800;
}
bool IsLowHalf(char16_t unit) {
	return (unit & 0xFC00) == 0xDC00;
}

// Takes the next character off the text.
char32_t Next(std::string_view& text) {
	// The text must not be empty here. The cast keeps bytes from 0x80 up from turning negative.
	const auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
	const unsigned char first = byte(0);
	// The leading ones of the first byte give the length; 0 marks a byte that can't begin a
	// character.
	const std::size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
	char32_t character = length == 1 ? first : first & (0x7F >> length);
	for (std::size_t i = 1; i < length; ++i) {
		// The byte that breaks a sequence stays in the text and is read afresh: C3 41 gives U+FFFD
		// and then "A".
		if (i >= text.size() || byte(i) >> 6 != 2) {
			text.remove_prefix(i);
			return Unknown;
		}
		character = character << 6 | (byte(i) & 0x3F);
	}
	// At least one byte goes even when the length is 0, or ToUtf16 would never end.
	text.remove_prefix(std::max<std::size_t>(length, 1));
	constexpr std::array<char32_t, 5> Least{0, 0, 0x80, 0x800, 0x10000};
	// Refuses characters written longer than needed, such as C0 80 for 0, and lone halves, D800 to
	// DFFF.
	const bool valid = length > 0 && character >= Least[length] && character <= 0x10FFFF && character >> 11 != 0x1B;
	return valid ? character : Unknown;
}

}  // namespace

std::u16string ToUtf16(std::string_view text) {
	std::u16string units;
	units.reserve(text.size());
	while (!text.empty()) {
		char32_t character = Next(text);
		if (character < 0x10000) {
			units += static_cast<char16_t>(character);
		} else {
			// U+1F600 leaves 0xF600, which becomes D83D and DE00.
			character -= 0x10000;
			units += static_cast<char16_t>(0xD800 | character >> 10);
			units += static_cast<char16_t>(0xDC00 | (character & 0x3FF));
		}
	}
	return units;
}

std::string FromUtf16(std::u16string_view units) {
	std::string text;
	text.reserve(units.size());
	const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
	for (std::size_t i = 0; i < units.size(); ++i) {
		char32_t character = units[i];
		// A pair takes two units, so the index moves on once more inside the sum.
		if (IsHighHalf(units[i]) && i + 1 < units.size() && IsLowHalf(units[i + 1]))
			character = 0x10000 + ((character & 0x3FF) << 10 | (units[++i] & 0x3FF));
		else if (character >> 11 == 0x1B)
			character = Unknown;
		if (character < 0x80) {
			add(character);
		} else if (character < 0x800) {
			add(0xC0 | character >> 6);
			add(0x80 | (character & 0x3F));
		} else if (character < 0x10000) {
			add(0xE0 | character >> 12);
			add(0x80 | (character >> 6 & 0x3F));
			add(0x80 | (character & 0x3F));
		} else {
			add(0xF0 | character >> 18);
			add(0x80 | (character >> 12 & 0x3F));
			add(0x80 | (character >> 6 & 0x3F));
			add(0x80 | (character & 0x3F));
		}
	}
	return text;
}

}  // namespace rules
