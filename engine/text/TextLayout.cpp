/*
 * Shapes marked text into glyphs measured in ems, breaks it into lines and finds the place of a
 * letter. The constructor shapes each paragraph once and keeps an advance for each letter; Break,
 * LinesIn and CutsWords then work on these sums without shaping. BreakInto chooses the ranges of
 * letters, and SetLines shapes each of them anew, because joined forms and the order of mixed
 * directions depend on the line. PlaceOf and LetterAt read the lines that were set last. `ranges_`
 * and `lines_` run side by side and change together.
 */
#include "engine/text/TextLayout.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <fribidi.h>
#include <raqm.h>

namespace engine {

namespace {

// In ems, at a scale of 1.
constexpr float SpriteAdvance = 1.2f;
constexpr char32_t Ellipsis = U'…';

// The first letter with a direction of its own decides. Digits and signs have none, so a text made
// of them reads from the left.
bool ReadsFromRight(std::u32string_view letters) {
	for (const char32_t letter : letters) {
		const FriBidiCharType type = fribidi_get_bidi_type(letter);
		if (type == FRIBIDI_TYPE_LTR) return false;
		if (type == FRIBIDI_TYPE_RTL || type == FRIBIDI_TYPE_AL) return true;
	}
	return false;
}

// The last one is the space without width. A no-break space isn't here, so no line ends at it.
bool IsSpace(char32_t letter) {
	return letter == U' ' || letter == U'\t' || letter == 0x200B;
}

bool IsDigit(char32_t letter) {
	return letter >= U'0' && letter <= U'9';
}

// Unicode's marks for a part that reads from the left whatever stands around it, and for the end
// of that part.
constexpr char32_t OpenKept = 0x2066;
constexpr char32_t CloseKept = 0x2069;

// What is shaped: letters, and marks between them that tell their order, each with the number of its letter.
struct Ordered {
	std::u32string letters;
	std::vector<uint32_t> from;

	void Add(char32_t letter, std::size_t number) {
		letters += letter;
		from.push_back(static_cast<uint32_t>(number));
	}
};

// "30–100" is one thing and keeps its order in a text that reads from the right.
Ordered Order(std::u32string_view letters, bool fromRight) {
	const auto joins = [](char32_t letter) {
		return std::u32string_view(U"–-−×+:/.,").find(letter) != std::u32string_view::npos;
	};
	Ordered ordered;
	for (std::size_t i = 0; i < letters.size();) {
		std::size_t end = i;
		bool isJoined = false;
		// Digits are taken together with a sign that has digits on both sides. For "30–100" `end`
		// goes to 2, over the dash to 3 and on to 6; the marks around it carry the numbers 0 and
		// 5. A plain number needs no marks.
		while (fromRight && end < letters.size() && IsDigit(letters[end])) {
			++end;
			if (end + 1 < letters.size() && joins(letters[end]) && IsDigit(letters[end + 1])) ++end, isJoined = true;
		}
		if (isJoined) ordered.Add(OpenKept, i);
		const std::size_t last = std::max(end, i + 1);
		for (; i < last; ++i) ordered.Add(letters[i], i);
		if (isJoined) ordered.Add(CloseKept, last - 1);
	}
	return ordered;
}

// A dash or slash ends a line only between parts of a word: not in "30–100", and not at the minus
// of "-5".
bool BreaksAfter(const std::u32string& letters, std::size_t i) {
	const char32_t letter = letters[i];
	if (IsSpace(letter)) return true;
	if (letter == U'-' || letter == U'–' || letter == U'/') {
		return i > 0 && i + 1 < letters.size() && !IsSpace(letters[i - 1]) && !IsDigit(letters[i + 1]);
	}
	return false;
}

}  // namespace

TextLayout::TextLayout(MarkedText text, bool bold, TextDirection direction) : text_(std::move(text)), bold_(bold) {
	const auto count = static_cast<uint32_t>(text_.letters.size());
	advances_.resize(count);
	std::vector<Glyph> glyphs;
	// The "<=" gives an empty text one empty paragraph, and a text that ends in a new line an
	// empty last one, so there is at least one line.
	for (uint32_t first = 0; first <= count;) {
		const std::size_t newLine = text_.letters.find(U'\n', first);
		const uint32_t end = newLine == std::u32string::npos ? count : static_cast<uint32_t>(newLine);
		const bool fromRight = direction == TextDirection::Auto
								   ? engine::ReadsFromRight({text_.letters.data() + first, end - first})
								   : direction == TextDirection::RightToLeft;
		paragraphs_.push_back({first, end, fromRight});

		glyphs.clear();
		Shape(text_, {first, end, fromRight}, glyphs);
		float width = 0;
		for (const Glyph& glyph : glyphs) {
			// Several glyphs may belong to one letter, hence the sum. When letters melt into one
			// glyph, the first has its whole advance and the others keep 0.
			advances_[glyph.letter] += glyph.advance;
			width += glyph.advance;
		}
		naturalWidth_ = std::max(naturalWidth_, width);
		first = end + 1;
	}
	BreakInto(Endless);
}

// Appends the glyphs of one range, from left to right as they are seen, with places counted from
// the start of the line. `letter` in a glyph is the index in the whole text, not in the range.
void TextLayout::Shape(const MarkedText& text, Range range, std::vector<Glyph>& glyphs) const {
	if (range.first >= range.end) return;
	Fonts& fonts = Fonts::Get();
	raqm_t* shaper = raqm_create();
	const Ordered ordered = Order({text.letters.data() + range.first, range.end - range.first}, range.fromRight);
	const std::size_t length = ordered.letters.size();
	raqm_set_text(shaper, reinterpret_cast<const uint32_t*>(ordered.letters.data()), length);
	raqm_set_par_direction(shaper, range.fromRight ? RAQM_DIRECTION_RTL : RAQM_DIRECTION_LTR);

	std::vector<FontFace> faces(length);
	FontFace near = range.fromRight ? FontFace::ArabicRegular : FontFace::Regular;
	for (std::size_t i = 0; i < length; ++i) {
		const LetterStyle& style = text.StyleAt(range.first + ordered.from[i]);
		const char32_t letter = ordered.letters[i];
		const bool hasGlyph = letter != SpriteLetter && letter != OpenKept && letter != CloseKept;
		// Sprites and order marks have no face of their own; they take the one before them so that
		// they don't split a run.
		faces[i] = near = !hasGlyph ? near : fonts.FaceOf(letter, bold_ || style.bold, near);
	}
	for (std::size_t from = 0, to = 0; from < length; from = to) {
		while (to < length && faces[to] == faces[from]) ++to;
		raqm_set_freetype_face_range(shaper, fonts.Measuring(faces[from]), from, to - from);
	}
	raqm_set_freetype_load_flags(shaper, FT_LOAD_NO_HINTING | FT_LOAD_COLOR);

	std::size_t count = 0;
	// If the layout fails there are no glyphs, and the range is left empty with a width of 0.
	raqm_glyph_t* shaped = raqm_layout(shaper) ? raqm_get_glyphs(shaper, &count) : nullptr;
	float x = 0;
	for (std::size_t i = 0; shaped && i < count; ++i) {
		const raqm_glyph_t& from = shaped[i];
		// The marks have done their work in the ordering and mustn't show or take room.
		if (const char32_t mark = ordered.letters[from.cluster]; mark == OpenKept || mark == CloseKept) continue;
		const uint32_t letter = range.first + ordered.from[from.cluster];
		const float scale = text.StyleAt(letter).scale;
		// From units to ems: in an outline face an advance of 4096 is 0.5 em, and 0.4 within
		// <size=80%>.
		const float ems = fonts.EmsPerUnit(faces[from.cluster]) * scale;
		Glyph glyph{faces[from.cluster], from.index, scale, {}, static_cast<float>(from.x_advance) * ems, letter};
		glyph.place = {x + static_cast<float>(from.x_offset) * ems, static_cast<float>(from.y_offset) * ems};
		if (text.letters[letter] == SpriteLetter) glyph.advance = SpriteAdvance * scale;
		// This is the mark that WithoutMarkup sets after a "<"; it stays a letter, so the indices
		// hold, but takes no room.
		if (text.letters[letter] == 0x2060) glyph.advance = 0, glyph.id = 0, glyph.scale = 0;
		x += glyph.advance;
		glyphs.push_back(glyph);
	}
	raqm_destroy(shaper);
}

std::vector<TextLayout::Range> TextLayout::Break(float width) const {
	std::vector<Range> ranges;
	width += 0.001f;  // a box made to measure holds its text
	for (const Paragraph& paragraph : paragraphs_) {
		uint32_t first = paragraph.first;
		uint32_t lastBreak = first;
		float used = 0;
		for (uint32_t i = first; i < paragraph.end; ++i) {
			used += advances_[i];
			// Spaces may hang over the edge. A line takes at least one letter however narrow the
			// box, or the loop would make empty lines.
			if (used > width && !IsSpace(text_.letters[i]) && i > first) {
				// Without a place to break since the line began, the word itself is cut before
				// this letter.
				const uint32_t end = lastBreak > first ? lastBreak : i;
				ranges.push_back({first, end, paragraph.fromRight});
				first = lastBreak = end;
				used = 0;
				// Letters after the break move to the new line. With a width of 5 and advances of
				// 1, "aaa bbb" overflows at index 5; the line ends at 4 and the new one starts
				// with a width of 2.
				for (uint32_t k = first; k <= i; ++k) used += advances_[k];
			}
			if (BreaksAfter(text_.letters, i)) lastBreak = i + 1;
		}
		ranges.push_back({first, paragraph.end, paragraph.fromRight});
	}
	return ranges;
}

// At the natural width no paragraph breaks, so their number is the answer without calling Break.
int TextLayout::LinesIn(float width) const {
	return width >= naturalWidth_ ? static_cast<int>(paragraphs_.size()) : static_cast<int>(Break(width).size());
}

// Adds up the stretch between two places to break; if one is too wide, Break would have to cut it.
// A space at its end doesn't count.
bool TextLayout::CutsWords(float width) const {
	float word = 0;
	for (std::size_t i = 0; i < advances_.size(); ++i) {
		word += advances_[i];
		if (word > width + 0.001f && !IsSpace(text_.letters[i])) return true;
		if (text_.letters[i] == U'\n' || BreaksAfter(text_.letters, i)) word = 0;
	}
	return false;
}

void TextLayout::BreakInto(float width, int mostLines) {
	std::vector<Range> ranges = Break(width);
	if (mostLines > 0 && static_cast<int>(ranges.size()) > mostLines) {
		ranges.resize(static_cast<std::size_t>(mostLines));
		Range& last = ranges.back();
		// Counted first, so that the letters leave the room free: with a width of 5 and advances
		// of 0.5, seven letters fit (4.7) and the eighth doesn't.
		float used = SpriteAdvance;  // room for the ellipsis
		uint32_t end = last.first;
		while (end < last.end && (used += advances_[end]) <= width) ++end;
		while (end > last.first && IsSpace(text_.letters[end - 1])) --end;
		// Spaces at the end are gone by now, so the ellipsis stands right behind a letter.
		last.end = end;
		last.cut = true;
	}
	SetLines(ranges);
}

void TextLayout::SetLines(const std::vector<Range>& ranges) {
	const auto same = [](const Range& a, const Range& b) {
		return a.first == b.first && a.end == b.end && a.cut == b.cut;
	};
	// The same breaks give the same glyphs, so a box that changes its width a little costs no
	// shaping.
	if (!lines_.empty() && std::equal(ranges.begin(), ranges.end(), ranges_.begin(), ranges_.end(), same)) return;
	ranges_ = ranges;
	lines_.clear();
	glyphs_.clear();
	width_ = 0;
	for (const Range& range : ranges) {
		Line line{static_cast<uint32_t>(glyphs_.size()), 0, range.first, range.end, 0};
		uint32_t end = range.end;
		// Spaces at the end of a line neither show nor count for its width, but the line's letters
		// still include them. A text of a single line keeps its spaces, and they count.
		if (ranges.size() > 1) {
			while (end > range.first && IsSpace(text_.letters[end - 1])) --end;
		}
		if (range.cut) {
			// The copy keeps the letters before the range, so the indices in the glyphs stay true
			// for `text_`. The ellipsis has the style of the last letter left and the index `end`.
			MarkedText shortened = text_;
			shortened.letters.resize(end);
			shortened.styleOf.resize(end);
			shortened.letters.push_back(Ellipsis);
			shortened.styleOf.push_back(end > 0 ? text_.styleOf[end - 1] : 0);
			Shape(shortened, {range.first, end + 1, range.fromRight}, glyphs_);
		} else {
			Shape(text_, {range.first, end, range.fromRight}, glyphs_);
		}
		line.endGlyph = static_cast<uint32_t>(glyphs_.size());
		for (uint32_t i = line.firstGlyph; i < line.endGlyph; ++i) line.width += glyphs_[i].advance;
		width_ = std::max(width_, line.width);
		lines_.push_back(line);
	}
}

// The place before a letter in reading order, in ems from the left of its line. An index where a
// new line starts belongs to that line.
float TextLayout::PlaceOf(std::size_t letter, std::size_t* lineFound) const {
	std::size_t number = 0;
	while (number + 1 < lines_.size() && lines_[number + 1].firstLetter <= letter) ++number;
	if (lineFound) *lineFound = number;
	const Line& line = lines_[number];
	const bool fromRight = ranges_[number].fromRight;
	float x = fromRight ? 0 : line.width;  // after the last letter
	uint32_t nearest = std::numeric_limits<uint32_t>::max();
	float place = 0;
	for (uint32_t i = line.firstGlyph; i < line.endGlyph; ++i) {
		const Glyph& glyph = glyphs_[i];
		// A letter without a glyph, such as the second of a ligature, takes the place of the next
		// letter that has one.
		if (glyph.letter >= letter && glyph.letter < nearest) {
			nearest = glyph.letter;
			const FriBidiCharType type = fribidi_get_bidi_type(text_.letters[glyph.letter]);
			const bool neutral = !FRIBIDI_IS_STRONG(type) && !FRIBIDI_IS_NUMBER(type);
			// Before a letter that reads from the right means its right edge. With glyphs for
			// letter 1 (0.5 wide) and then letter 0 (0.6), letter 0 is at 1.1 and letter 1 at 0.5.
			// Spaces and signs follow the paragraph.
			x = (neutral ? fromRight : FRIBIDI_IS_RTL(type)) ? place + glyph.advance : place;
		}
		place += glyph.advance;
	}
	return x;
}

// Tries the letters of the line and takes the one whose place is nearest to `x`. A line number
// past the end means the last line.
std::size_t TextLayout::LetterAt(float x, std::size_t line) const {
	const Line& in = lines_[std::min(line, lines_.size() - 1)];
	std::size_t best = in.endLetter;
	float distance = std::abs(PlaceOf(in.endLetter) - x);
	for (std::size_t letter = in.firstLetter; letter < in.endLetter; ++letter) {
		const float here = std::abs(PlaceOf(letter) - x);
		if (here < distance) distance = here, best = letter;
	}
	return best;
}

}  // namespace engine
