#pragma once

#include <glm/glm.hpp>

#include <limits>
#include <vector>

#include "engine/text/Fonts.h"
#include "engine/text/Markup.h"

namespace engine {

enum class TextDirection { Auto, LeftToRight, RightToLeft };  // Auto: that of the first letter that has one

// A text shaped, ordered and broken into lines. All its measures are in ems, so one layout serves every size.
class TextLayout {
public:
	static constexpr float LineHeight = 1.3f;
	static constexpr float CapHeight = 0.714f;
	static constexpr float Endless = std::numeric_limits<float>::infinity();

	struct Glyph {
		FontFace face;
		uint32_t id;
		float scale;      // its own size, by the size of the text
		glm::vec2 place;  // right of the line's start, above its baseline
		float advance;
		uint32_t letter;  // in the order of reading
	};
	struct Line {
		uint32_t firstGlyph, endGlyph;
		uint32_t firstLetter, endLetter;
		float width;
	};

	TextLayout() = default;
	TextLayout(MarkedText text, bool bold, TextDirection direction = TextDirection::Auto);

	// Without breaking any line but where the text does.
	float NaturalWidth() const { return naturalWidth_; }
	// How many lines the text takes in a width.
	int LinesIn(float width) const;
	// A word is longer than the width.
	bool CutsWords(float width) const;
	// Sets the lines. What is left over after `mostLines` (0: no limit) gives way to an ellipsis.
	void BreakInto(float width, int mostLines = 0);

	const MarkedText& Text() const { return text_; }
	const std::vector<Line>& Lines() const { return lines_; }
	const std::vector<Glyph>& Glyphs() const { return glyphs_; }
	glm::vec2 Size() const { return {width_, LineHeight * static_cast<float>(lines_.size())}; }
	int LetterCount() const { return static_cast<int>(text_.letters.size()); }
	bool ReadsFromRight() const { return !paragraphs_.empty() && paragraphs_.front().fromRight; }

	// The place before a letter, right of its line's start; and the letter before which a place lies.
	float PlaceOf(std::size_t letter, std::size_t* line = nullptr) const;
	std::size_t LetterAt(float x, std::size_t line) const;

private:
	struct Paragraph {
		uint32_t first, end;
		bool fromRight;
	};
	struct Range {
		uint32_t first, end;
		bool fromRight;
		bool cut = false;
	};
	std::vector<Range> Break(float width) const;
	void Shape(const MarkedText& text, Range range, std::vector<Glyph>& glyphs) const;
	void SetLines(const std::vector<Range>& ranges);

	MarkedText text_;
	bool bold_ = false;
	std::vector<Paragraph> paragraphs_;
	std::vector<float> advances_;  // of each letter, unbroken
	float naturalWidth_ = 0;
	std::vector<Range> ranges_;
	std::vector<Line> lines_;
	std::vector<Glyph> glyphs_;
	float width_ = 0;
};

}  // namespace engine
