/*
 * Lays out marked text and checks the order of letters, the breaking of lines, the tags and the
 * way from a letter to its place and back. ParseMarkup turns tags into a style for each letter,
 * and TextLayout turns the letters into glyphs on lines. Widths are compared with those of other
 * layouts or with limits the test sets, so few figures depend on the font.
 */
#include "engine/text/TextLayout.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TextLayout Of(std::string_view text, TextDirection direction = TextDirection::Auto) {
	return TextLayout(ParseMarkup(text), false, direction);
}

// The letters as they stand from left to right.
std::string Seen(const TextLayout& layout, std::size_t line = 0) {
	std::u32string seen;
	for (uint32_t i = layout.Lines()[line].firstGlyph; i < layout.Lines()[line].endGlyph; ++i) {
		seen += layout.Text().letters[layout.Glyphs()[i].letter];
	}
	return FromLetters(seen);
}

TEST(Text, ReadsBothScriptsInTheirOwnDirection) {
	struct Case {
		const char* text;
		TextDirection direction;
		const char* fromTheLeft;
	};
	// Words in Arabic turn round while numbers keep their order: 25 never becomes 52, and ranges
	// such as 30–100 or 4-15 stay whole. The direction given matters for what has none of its own:
	// "7 درج" from the right puts the 7 on the right.
	for (const Case& c : {
			 Case{"Play", TextDirection::Auto, "Play"},
			 Case{"باب", TextDirection::Auto, "باب"},  // reads the same from both sides
			 Case{"درج", TextDirection::Auto, "جرد"},
			 Case{"ab درج cd", TextDirection::Auto, "ab جرد cd"},
			 Case{"درج 25 ab", TextDirection::Auto, "ab 25 جرد"},
			 Case{"ab 25", TextDirection::RightToLeft, "ab 25"},
			 Case{"7 درج", TextDirection::RightToLeft, "جرد 7"},
			 Case{"درج 30–100 درج", TextDirection::Auto, "جرد 30–100 جرد"},
			 Case{"30–100", TextDirection::RightToLeft, "30–100"},
			 Case{"درج 4-15, 3×4.", TextDirection::Auto, ".3×4 ,4-15 جرد"},
		 }) {
		EXPECT_EQ(Seen(Of(c.text, c.direction)), c.fromTheLeft) << c.text;
	}
}

TEST(Text, JoinsArabicLetters) {
	// The same letter looks different at the start, in the middle and at the end of a word.
	const TextLayout word = Of("ععع");
	ASSERT_EQ(word.Glyphs().size(), 3u);
	// Glyphs run from left to right, so the first one is the end of the word and the last one its
	// beginning.
	EXPECT_NE(word.Glyphs()[0].id, word.Glyphs()[1].id);
	EXPECT_NE(word.Glyphs()[1].id, word.Glyphs()[2].id);
}

TEST(Text, BreaksBetweenWordsAndEndsLinesWithoutSpaces) {
	TextLayout layout = Of("one two three");
	// Exactly as wide as the first two words. The space after them would no longer fit, so it
	// mustn't count towards the line.
	layout.BreakInto(Of("one two").NaturalWidth());
	ASSERT_EQ(layout.Lines().size(), 2u);
	EXPECT_EQ(Seen(layout, 0), "one two");
	EXPECT_EQ(Seen(layout, 1), "three");
	EXPECT_LE(layout.Size().x, Of("one two").NaturalWidth() + 0.01f);

	TextLayout word = Of("Extraordinary");
	word.BreakInto(2);
	EXPECT_GT(word.Lines().size(), 2u) << "a word longer than its line is cut";
	for (const auto& line : word.Lines()) EXPECT_LE(line.width, 2.01f);
}

TEST(Text, GivesWayToAnEllipsis) {
	TextLayout layout = Of("A name that goes on and on");
	// Six wide and at most one line; the whole text has 26 letters, so fewer than 20 glyphs show
	// that its end was dropped.
	layout.BreakInto(6, 1);
	ASSERT_EQ(layout.Lines().size(), 1u);
	EXPECT_LE(layout.Size().x, 6.01f);
	EXPECT_LT(layout.Glyphs().size(), 20u);
}

TEST(Text, TagsGiveColoursWeightAndSprites) {
	const MarkedText text = ParseMarkup("a<color=#ff0000>b<b>c</b></color><sprite name=\"money\">5 <3 <x>");
	// Tags take no place among the letters, but a sprite does: it is letter 3, and the 5 after it
	// is letter 4. What only resembles a tag, such as "<3" or "<x>", stays as text.
	EXPECT_EQ(FromLetters(text.letters), "abc\uFFFC5 <3 <x>");
	EXPECT_FALSE(text.StyleAt(0).colour);
	EXPECT_EQ(text.StyleAt(1).colour, Colour::From("#ff0000"));
	EXPECT_TRUE(text.StyleAt(2).bold);
	EXPECT_EQ(text.StyleAt(3).sprite, "money");
	EXPECT_EQ(text.StyleAt(4), LetterStyle{});
}

TEST(Text, ANameCannotBringTagsOfItsOwn) {
	const std::string name = "<b>Max</b><sprite name=\"money\">";
	const MarkedText text = ParseMarkup("Hi " + WithoutMarkup(name));
	for (std::size_t i = 0; i < text.letters.size(); ++i) EXPECT_EQ(text.StyleAt(i), LetterStyle{});
	// The same width as the plain name, so whatever WithoutMarkup does to the tags takes up no
	// room.
	EXPECT_FLOAT_EQ(TextLayout(text, false).NaturalWidth(), TextLayout(Unmarked("Hi " + name), false).NaturalWidth())
		<< "what keeps the tags from working can be seen";
}

TEST(Text, SurvivesBytesThatAreNoText) {
	// FF can't occur in UTF-8, and C3 begins a letter that never ends; each becomes one
	// replacement sign.
	EXPECT_EQ(ToLetters("a\xFF\xC3"), U"a\uFFFD\uFFFD");
	// An overlong slash and half of a surrogate pair, both forbidden in UTF-8 although their bits
	// could be decoded.
	EXPECT_EQ(ToLetters("\xC0\xAF\xED\xA0\x80").front(), U'\uFFFD');
	EXPECT_GT(Of("\xF0\x9F\x98\x80 \xFF").NaturalWidth(), 0);
}

TEST(Text, FindsTheLetterUnderAFingerAndBack) {
	for (const char* text : {"Hello you", "درج عال"}) {
		const TextLayout layout = Of(text);
		// Up to and including the count, because a cursor can also stand behind the last letter.
		// In Arabic the places run from right to left, and the way back has to give the same
		// letter there, too.
		for (std::size_t i = 0; i <= static_cast<std::size_t>(layout.LetterCount()); ++i) {
			EXPECT_EQ(layout.LetterAt(layout.PlaceOf(i), 0), i) << text;
		}
	}
}

}  // namespace
}  // namespace engine
