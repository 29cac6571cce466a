/*
 * Turns text with tags into letters with a style number for each, and converts between UTF-8 and
 * single letters. The Parser walks the letters once; a tag changes the current style, and any
 * other letter is stored with the number of that style. A tag that isn't understood goes through
 * as plain letters. The style list has no doubles, and its entry 0 is the plain style, on which
 * Unmarked relies.
 */
#include "engine/text/Markup.h"

#include <charconv>

namespace engine {

namespace {

// Set where a "<" is only a sign: nothing to see, but it is no tag any more.
constexpr char32_t NoBreakMark = 0x2060;

class Parser {
public:
	explicit Parser(std::u32string letters) : source_(std::move(letters)) {}

	MarkedText Parse() {
		for (std::size_t i = 0; i < source_.size();) {
			if (source_[i] == U'<') {
				const std::size_t end = source_.find(U'>', i);
				// The limit keeps a lone "<" from being paired with a ">" far away. If this is no
				// tag, the "<" is added alone and the search goes on with the next letter, so a
				// tag right behind it still counts.
				if (end != std::u32string::npos && end - i < 80 && Tag(FromLetters({&source_[i + 1], end - i - 1}))) {
					i = end + 1;
					continue;
				}
			}
			Add(source_[i++]);
		}
		return std::move(text_);
	}

private:
	void Add(char32_t letter) {
		text_.letters.push_back(letter);
		text_.styleOf.push_back(StyleIndex());
	}

	// The list is searched only after a tag, not for each letter. An equal style is used again:
	// after <b>x</b> the text is back at number 0.
	uint16_t StyleIndex() {
		if (changed_) {
			const auto it = std::find(text_.styles.begin(), text_.styles.end(), style_);
			index_ = static_cast<uint16_t>(it - text_.styles.begin());
			if (it == text_.styles.end()) text_.styles.push_back(style_);
			changed_ = false;
		}
		return index_;
	}

	// Returns whether the tag was understood; if not, the style must be unchanged, as the tag will
	// be shown as text.
	bool Tag(std::string_view tag) {
		const auto value = [&](std::string_view name) -> std::optional<std::string_view> {
			if (!tag.starts_with(name)) return {};
			std::string_view rest = tag.substr(name.size());
			while (!rest.empty() && rest.front() == ' ') rest.remove_prefix(1);
			if (rest.size() >= 2 && rest.front() == '"' && rest.back() == '"') rest = rest.substr(1, rest.size() - 2);
			return rest;
		};
		changed_ = true;
		// Bold is counted, so in <b>a<b>b</b>c</b> the "c" is still bold.
		if (tag == "b") return ++bold_, style_.bold = true;
		if (tag == "/b") return style_.bold = --bold_ > 0, true;
		if (tag == "s") return style_.struck = true;
		if (tag == "/s") return style_.struck = false, true;
		if (tag == "br") return Add(U'\n'), true;
		// Colours nest: the end of one brings back the one around it, or none at the outermost. An
		// end without a beginning does no harm.
		if (tag == "/color") {
			if (!colours_.empty()) colours_.pop_back();
			style_.colour = colours_.empty() ? std::nullopt : std::optional(colours_.back());
			return true;
		}
		// Sizes don't nest; an inner end goes straight back to 1.
		if (tag == "/size") return style_.scale = 1, true;
		if (tag == "/mark") return style_.mark = {}, true;
		if (const auto name = value("mark=")) return SetMark(*name);
		if (const auto name = value("color=")) return SetColour(*name);
		if (tag.starts_with('#')) return SetColour(tag);
		if (const auto size = value("size=")) return SetSize(*size);
		// The name lives in the style of this one letter, which otherwise keeps the look around
		// it. Add has cleared `changed_`, so it is set again for the style that returns.
		if (const auto name = value("sprite name=")) {
			const LetterStyle before = style_;
			style_.sprite = std::string(*name);
			Add(SpriteLetter);
			style_ = before;
			return changed_ = true;
		}
		return false;
	}

	static std::optional<Colour> Read(std::string_view name) {
		try {
			return Colour::From(name);
		} catch (const JsonError&) {
			// An unknown colour makes the tag fail, and so it appears as text instead of stopping
			// the parser.
			return {};
		}
	}

	bool SetColour(std::string_view name) {
		const auto colour = Read(name);
		if (!colour) return false;
		style_.colour = colour;
		colours_.push_back(*colour);
		return true;
	}

	bool SetMark(std::string_view name) {
		const auto colour = Read(name);
		if (colour) style_.mark = colour;
		return colour.has_value();
	}

	bool SetSize(std::string_view text) {
		int percent = 0;
		const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), percent);
		// The number has to be followed by "%" and nothing more: "80%" gives 0.8, "80" is refused,
		// and "5%" is raised to 10%.
		if (error != std::errc() ||
			std::string_view(end, static_cast<std::size_t>(text.data() + text.size() - end)) != "%")
			return false;
		style_.scale = static_cast<float>(std::clamp(percent, 10, 500)) / 100;
		return true;
	}

	std::u32string source_;
	MarkedText text_;
	LetterStyle style_;
	std::vector<Colour> colours_;
	int bold_ = 0;
	uint16_t index_ = 0;
	bool changed_ = true;
};

}  // namespace

MarkedText ParseMarkup(std::string_view text) {
	return Parser(ToLetters(text)).Parse();
}

MarkedText Unmarked(std::string_view text) {
	MarkedText marked;
	marked.letters = ToLetters(text);
	// The new entries are 0, the plain style that a MarkedText starts with.
	marked.styleOf.resize(marked.letters.size());
	return marked;
}

// "<b>" gets the mark after its "<", so the parser reads a tag that begins with the mark and
// matches none. The layout gives the mark no width.
std::string WithoutMarkup(std::string_view text) {
	std::u32string safe;
	for (const char32_t letter : ToLetters(text)) {
		safe.push_back(letter);
		if (letter == U'<') safe.push_back(NoBreakMark);
	}
	return FromLetters(safe);
}

std::u32string ToLetters(std::string_view text) {
	std::u32string letters;
	letters.reserve(text.size());
	for (std::size_t i = 0; i < text.size();) {
		const auto first = static_cast<uint8_t>(text[i]);
		// The leading bits tell the length; 0 stands for a byte that can't begin a letter. For é,
		// C3 A9, the length is 2, C3 leaves 3, and 3 << 6 | 0x29 is 0xE9.
		const int length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
		char32_t letter = length == 1 ? first : first & (0x7F >> length);
		bool good = length > 0 && i + static_cast<std::size_t>(length) <= text.size();
		for (int k = 1; good && k < length; ++k) {
			const auto next = static_cast<uint8_t>(text[i + static_cast<std::size_t>(k)]);
			good = next >> 6 == 2;
			letter = letter << 6 | (next & 0x3F);
		}
		if (good && length > 1) {
			// Refuses letters written with more bytes than they need (C0 AF would be "/"),
			// surrogates, and numbers past the end of Unicode.
			constexpr char32_t Lowest[] = {0, 0, 0x80, 0x800, 0x10000};
			good = letter >= Lowest[length] && letter < 0x110000 && (letter < 0xD800 || letter > 0xDFFF);
		}
		letters.push_back(good ? letter : U'\uFFFD');
		// After a bad byte only that byte is skipped, so a good letter right behind it isn't lost.
		i += good ? static_cast<std::size_t>(length) : 1;
	}
	return letters;
}

// Expects numbers below 0x110000, as ToLetters yields them. The first byte holds the length and
// the highest bits, each tail six more.
std::string FromLetters(std::u32string_view letters) {
	std::string text;
	text.reserve(letters.size());
	for (const char32_t c : letters) {
		const auto tail = [&](int shift) { text.push_back(static_cast<char>(0x80 | ((c >> shift) & 0x3F))); };
		if (c < 0x80) {
			text.push_back(static_cast<char>(c));
		} else if (c < 0x800) {
			text.push_back(static_cast<char>(0xC0 | c >> 6)), tail(0);
		} else if (c < 0x10000) {
			text.push_back(static_cast<char>(0xE0 | c >> 12)), tail(6), tail(0);
		} else {
			text.push_back(static_cast<char>(0xF0 | c >> 18)), tail(12), tail(6), tail(0);
		}
	}
	return text;
}

}  // namespace engine
