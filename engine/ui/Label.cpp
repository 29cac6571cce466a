/*
 * Shapes, fits and paints a text. Shaped turns the string into a layout measured in ems, so
 * another size needs no new shaping; Fit then picks the shown size and breaks the lines for a
 * rectangle. Both keep their results in mutable members between calls. LineStart, PaintMarks and
 * PaintGlyphs read these as they stand, so Fit must have run first, as it does in Paint and
 * Layout.
 */
#include "engine/ui/Label.h"

#include "engine/content/Content.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Painter.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/SpriteAsset.h"

namespace engine {

REGISTER_COMPONENT(Label);

// Nothing is shaped here: Shaped compares the text with layoutOf_ when a layout is next needed.
void Label::SetText(std::string_view value) {
	if (text != value) text = value;
}

// A name the theme doesn't know gives a default style, so callers need no check for null.
const TextStyle& Label::Style() const {
	static const TextStyle plain;
	const TextStyle* found = style.Get();
	return found ? *found : plain;
}

Colour Label::StyleColour() const {
	return Style().colour;
}

float Label::Size() const {
	return size > 0 ? size : Style().size;
}

const TextLayout& Label::Shaped() const {
	const bool heavy = bold.value_or(Style().bold);
	if (!shaped_ || layoutOf_ != text || layoutBold_ != heavy || layoutDirection_ != direction) {
		layout_ = TextLayout(tags ? ParseMarkup(text) : Unmarked(text), heavy, direction);
		layoutOf_ = text;
		layoutBold_ = heavy;
		layoutDirection_ = direction;
		shaped_ = true;
		// Fresh shaping has no line breaks for the rectangle yet; a room of -1 makes the next Fit
		// work them out even if the rectangle is the same.
		fittedTo_ = glm::vec2(-1);
	}
	return layout_;
}

int Label::LetterCount() const {
	return Shaped().LetterCount();
}

// A single line may be longer than its element, such as one that moves under its window.
float Label::Overhang() {
	return Graphic::Overhang() + (wrap ? 0 : std::max(0.0f, ContentWidth() - Rect().Size().x));
}

// Ems times size, rounded up so that the text isn't given less than it needs: 7.51 ems at size 20
// are 150.2, which gives 151.
float Label::ContentWidth() {
	return std::ceil(Shaped().NaturalWidth() * Size());
}

float Label::ContentHeight(float width) {
	const TextLayout& layout = Shaped();
	// Dividing by the size turns the width into ems, the measure of the layout.
	int lines = wrap ? layout.LinesIn(width / Size()) : layout.LinesIn(TextLayout::Endless);
	if (mostLines > 0) lines = std::min(lines, mostLines);
	return static_cast<float>(lines) * TextLayout::LineHeight * Size();
}

// Breaks the lines for a rectangle, in a smaller size where the text may shrink.
void Label::Fit(const glm::vec2& room) const {
	Shaped();
	if (room == fittedTo_ && Size() == fittedSize_) return;
	fittedTo_ = room;
	fittedSize_ = Size();
	// Without wrapping, the width alone counts. With it, a single line passes whatever its height;
	// several must stay within the height, with 5% and half a unit to spare, within mostLines, and
	// cut no word.
	const auto fits = [&](float tried) {
		if (!wrap) return layout_.NaturalWidth() * tried <= room.x + 0.5f;
		const int lines = layout_.LinesIn(room.x / tried);
		const bool high = static_cast<float>(lines) * TextLayout::LineHeight * tried <= room.y * 1.05f + 0.5f;
		return lines == 1 || (high && (mostLines == 0 || lines <= mostLines) && !layout_.CutsWords(room.x / tried));
	};
	shownSize_ = Size();
	// Steps down by 5% and 0.1 at a time, such as 20, 18.9, 17.855, and ends at smallestSize even
	// if the text still doesn't fit.
	while (smallestSize > 0 && shownSize_ > smallestSize && !fits(shownSize_)) {
		shownSize_ = std::max(smallestSize, shownSize_ * 0.95f - 0.1f);
	}
	if (wrap) return layout_.BreakInto(room.x / shownSize_, mostLines);
	// An unwrapped text is cut to one line if mostLines is set or it is too wide at its smallest
	// size; otherwise it runs on past its rectangle.
	const bool cut = mostLines > 0 || (smallestSize > 0 && !fits(shownSize_));
	layout_.BreakInto(cut ? room.x / shownSize_ : TextLayout::Endless, cut ? 1 : 0);
}

const TextLayout& Label::Layout() const {
	Fit(Rect().Size());
	return layout_;
}

glm::vec2 Label::LineStart(std::size_t line) const {
	const RectTransform& rect = Rect();
	const glm::vec2 side = PlaceOf(rect.IsMirrored() ? Mirrored(alignment) : alignment);
	const float height = layout_.Size().y * shownSize_;
	// With a height of 100 and 40 for the text, side.y 0.5 puts the top at 70. The baseline then
	// lies half a capital's height below the middle of its line.
	const float top = rect.Size().y - (rect.Size().y - height) * (1 - side.y);
	const float middle = top - (static_cast<float>(line) + 0.5f) * TextLayout::LineHeight * shownSize_;
	return {(rect.Size().x - layout_.Lines()[line].width * shownSize_) * side.x,
			middle - TextLayout::CapHeight * 0.5f * shownSize_};
}

void Label::Paint(Painter& painter, RectTransform& rect) {
	if (text.empty()) return;
	Fit(rect.Size());
	const TextStyle& look = Style();
	const auto felt = [&](const Colour& c) {
		return Colour{c.r * feel.tint.r, c.g * feel.tint.g, c.b * feel.tint.b, c.a * feel.tint.a};
	};
	const Colour colour = felt(GetColour());
	const glm::mat3x2 before = painter.frame.toScreen;
	// Moves the origin to the rectangle's lower left corner, from which LineStart counts; the old
	// frame is put back at the end.
	painter.frame.toScreen[2] = rect.ToScreen({0, 0});
	PaintMarks(painter, colour.a);
	// The outline goes beneath the letters, and takes on the label's alpha so that both fade
	// together.
	if (look.outline > 0) {
		PaintGlyphs(painter, felt(look.outlineColour.WithAlpha(look.outlineColour.a * GetColour().a)),
					look.outline * shownSize_, rect.IsMirrored());
	}
	PaintGlyphs(painter, colour, 0, rect.IsMirrored());
	painter.frame.toScreen = before;
}

// Behind the letters, from the first marked one of a line to the last.
void Label::PaintMarks(Painter& painter, float alpha) const {
	const MarkedText& marked = layout_.Text();
	if (std::ranges::none_of(marked.styles, [](const LetterStyle& look) { return look.mark.has_value(); })) return;
	for (std::size_t number = 0; number < layout_.Lines().size(); ++number) {
		const TextLayout::Line& line = layout_.Lines()[number];
		std::optional<Colour> colour;
		float from = 0;
		float to = 0;
		for (uint32_t i = line.firstGlyph; i < line.endGlyph; ++i) {
			const TextLayout::Glyph& glyph = layout_.Glyphs()[i];
			if (glyph.letter >= marked.letters.size() || !marked.StyleAt(glyph.letter).mark) continue;
			if (revealed >= 0 && glyph.letter >= static_cast<uint32_t>(revealed)) continue;
			// One box for a line, widened from its first marked glyph, so unmarked letters between
			// marked ones are covered too. The last marked glyph gives the colour.
			from = colour ? std::min(from, glyph.place.x) : glyph.place.x;
			to = std::max(colour ? to : from, glyph.place.x + glyph.advance);
			colour = marked.StyleAt(glyph.letter).mark;
		}
		if (!colour) continue;
		const glm::vec2 start = LineStart(number);
		painter.DrawBox(
			{start + glm::vec2(from - 0.25f, -0.29f) * shownSize_, start + glm::vec2(to + 0.25f, 1.01f) * shownSize_},
			colour->WithAlpha(colour->a * alpha));
	}
}

void Label::PaintGlyphs(Painter& painter, const Colour& colour, float outline, bool mirrored) const {
	const MarkedText& marked = layout_.Text();
	for (std::size_t number = 0; number < layout_.Lines().size(); ++number) {
		const TextLayout::Line& line = layout_.Lines()[number];
		const glm::vec2 start = LineStart(number);
		for (uint32_t i = line.firstGlyph; i < line.endGlyph; ++i) {
			const TextLayout::Glyph& glyph = layout_.Glyphs()[i];
			if (revealed >= 0 && glyph.letter >= static_cast<uint32_t>(revealed)) continue;
			const LetterStyle& look = marked.StyleAt(std::min<std::size_t>(glyph.letter, marked.letters.size() - 1));
			const glm::vec2 place = start + glyph.place * shownSize_;
			const float em = shownSize_ * glyph.scale;
			if (!look.sprite.empty() && marked.letters[glyph.letter] == SpriteLetter) {
				// Sprites get no outline, and one that isn't in the content is left out. The
				// others fill a square of 1.1 em around the middle of their advance, in white to
				// keep their own colours.
				if (outline > 0 || !Content::Has<Sprite>(look.sprite)) continue;
				const glm::vec2 middle =
					place + glm::vec2(glyph.advance * shownSize_, TextLayout::CapHeight * em) * 0.5f;
				const Box box{middle - em * 0.55f, middle + em * 0.55f};
				PaintSpriteIn(painter, Content::Load<Sprite>(look.sprite), box, Colour::White().WithAlpha(colour.a),
							  mirrored);
				continue;
			}
			// A letter's own colour counts in the filling pass; the outline has one colour for the
			// whole text.
			const Colour own = look.colour && outline == 0 ? look.colour->WithAlpha(look.colour->a * colour.a) : colour;
			painter.DrawGlyph(glyph.face, glyph.id, place, em,
							  glyph.face == FontFace::Emoji ? Colour::White().WithAlpha(own.a) : own, outline);
			if ((look.struck || struck) && outline == 0) {
				// Each glyph draws the piece of the line across its own advance, from 0.27 to 0.35
				// em above the baseline.
				const glm::vec2 from = start + glm::vec2(glyph.place.x * shownSize_, 0.27f * em);
				painter.DrawBox({from, from + glm::vec2(glyph.advance * shownSize_, 0.08f * em)}, own);
			}
		}
	}
}

}  // namespace engine
