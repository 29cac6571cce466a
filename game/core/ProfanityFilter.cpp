#include "game/core/ProfanityFilter.h"

#include <algorithm>

#include "engine/content/Content.h"
#include "game/core/DisguisedWord.h"
#include "game/core/Utf16.h"

namespace game {

// Words by where they count: standing alone between blanks, as a word of its own, at a word's end, behind a blank.
struct WordList {
	std::vector<std::string> alone;
	std::vector<std::string> word;
	std::vector<std::string> ending;
	std::vector<std::string> afterBlank;
};
BOOST_DESCRIBE_STRUCT(WordList, (), (alone, word, ending, afterBlank))

struct BadWords {
	WordList BadWordsAR;
	WordList BadWordsAR_Exact;
	WordList BadWordsArabeezy;
	WordList BadWordsArabeezy_Exact;
	WordList BadWordsEN;
	WordList BadWordsOther;
};
BOOST_DESCRIBE_STRUCT(BadWords, (),
					  (BadWordsAR, BadWordsAR_Exact, BadWordsArabeezy, BadWordsArabeezy_Exact, BadWordsEN,
					   BadWordsOther))

}  // namespace game

template <>
struct engine::AssetKind<game::BadWords> : engine::RecordAsset<game::BadWords> {
	static constexpr const char* Name = "words";
};

namespace game {
namespace {

REGISTER_ASSET(BadWords);

std::vector<DisguisedWord> Words(const WordList& list) {
	std::vector<DisguisedWord> words;
	const auto add = [&](const std::vector<std::string>& texts, DisguisedWord::Bounds bounds) {
		for (const std::string& text : texts) words.emplace_back(text, bounds);
	};
	add(list.alone, DisguisedWord::Bounds::Alone);
	add(list.word, DisguisedWord::Bounds::Word);
	add(list.ending, DisguisedWord::Bounds::Ending);
	add(list.afterBlank, DisguisedWord::Bounds::AfterBlank);
	return words;
}

std::vector<DisguisedWord> WordsOf(int list) {
	const auto& words = engine::Content::Load<BadWords>("BadWords");
	const std::array lists{&words.BadWordsAR,       &words.BadWordsAR_Exact,
						   &words.BadWordsArabeezy, &words.BadWordsArabeezy_Exact,
						   &words.BadWordsEN,       &words.BadWordsOther};
	return Words(*lists[static_cast<std::size_t>(list)]);
}

std::u16string Strip(std::string_view text) {
	std::u16string units = ToUtf16(text);
	std::erase_if(units, [](char16_t c) { return (c >= 0x0617 && c <= 0x061A) || (c >= 0x064B && c <= 0x0652); });
	return units;
}

std::u16string Mask(const std::u16string& text, const std::vector<DisguisedWord>& words) {
	std::u16string masked;
	std::size_t from = 0;
	for (;;) {
		std::optional<DisguisedWord::Match> first;
		for (const DisguisedWord& word : words) {
			const auto match = word.Find(text, from);
			if (match && (!first || match->begin < first->begin)) first = match;
		}
		if (!first) return masked + text.substr(from);
		masked += text.substr(from, first->begin - from) + u"@#$%";
		from = first->end;
	}
}

}  // namespace

bool ProfanityFilter::ContainsProfanity(std::string_view text) {
	for (int list = 0; list < Count; ++list) {
		if (Contains(static_cast<List>(list), text)) return true;
	}
	return false;
}

std::string ProfanityFilter::ReplaceProfanity(std::string_view text) {
	std::string masked(text);
	for (int list = 0; list < Count; ++list) masked = Replace(static_cast<List>(list), masked);
	return masked;
}

bool ProfanityFilter::Contains(List list, std::string_view text) {
	const std::u16string units = Strip(text);
	const auto words = WordsOf(list);
	return std::any_of(words.begin(), words.end(), [&](const DisguisedWord& word) { return word.Find(units); });
}

std::string ProfanityFilter::Replace(List list, std::string_view text) {
	return FromUtf16(Mask(Strip(text), WordsOf(list)));
}

std::string ProfanityFilter::StripTashkeel(std::string_view text) {
	return FromUtf16(Strip(text));
}

}  // namespace game
