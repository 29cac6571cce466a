#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Colour.h"

namespace engine {

// Stands in a text where a sprite is shown.
constexpr char32_t SpriteLetter = 0xFFFC;

struct LetterStyle {
	std::optional<Colour> colour;
	std::optional<Colour> mark;  // behind the letters
	bool bold = false;
	bool struck = false;
	float scale = 1;
	std::string sprite;
	friend bool operator==(const LetterStyle&, const LetterStyle&) = default;
};

// A text as letters, and the look of each.
struct MarkedText {
	std::u32string letters;
	std::vector<uint16_t> styleOf;
	std::vector<LetterStyle> styles{LetterStyle{}};

	const LetterStyle& StyleAt(std::size_t letter) const { return styles[styleOf[letter]]; }
};

// Understands <color=#rrggbb> (or a name of the palette), <mark=#rrggbbaa>, <b>, <s>, <size=80%>, their ends, and
// <sprite name="X">. Anything else between angle brackets is shown as it stands.
MarkedText ParseMarkup(std::string_view text);
MarkedText Unmarked(std::string_view text);

// For texts from people, such as names, within a text with tags: none of theirs takes effect.
std::string WithoutMarkup(std::string_view text);

// Bytes that are no UTF-8 become the replacement character.
std::u32string ToLetters(std::string_view text);
std::string FromLetters(std::u32string_view letters);

}  // namespace engine
