/*
 * Searches and masks text by the six word lists of the "BadWords" asset. Contains and Replace
 * strip the text into UTF-16 first and then try the words of one list. ReplaceProfanity runs all
 * lists in turn, each on the result of the one before, so its answer comes back stripped even
 * where nothing matched.
 */
#include "game/core/ProfanityFilter.h"

#include <algorithm>

#include "engine/content/Content.h"
#include "rules/BadWords.h"
#include "rules/Utf16.h"

template <>
struct engine::AssetKind<rules::BadWords> : engine::RecordAsset<rules::BadWords> {
	// The middle part of the file name "BadWords.words.json".
	static constexpr const char* Name = "words";
};

namespace game {
namespace {

using rules::BadWords;
using rules::DisguisedWord;
using rules::FromUtf16;

REGISTER_ASSET(BadWords);

std::vector<DisguisedWord> WordsOf(int list) {
	const auto& words = engine::Content::Load<BadWords>("BadWords");
	// The order must follow the enum List, whose value is the index: English is 4 and gives
	// BadWordsEN.
	const std::array lists{&words.BadWordsAR,       &words.BadWordsAR_Exact,
						   &words.BadWordsArabeezy, &words.BadWordsArabeezy_Exact,
						   &words.BadWordsEN,       &words.BadWordsOther};
	return lists[static_cast<std::size_t>(list)]->Words();
}

std::u16string Mask(const std::u16string& text, const std::vector<DisguisedWord>& words) {
	std::u16string masked;
	std::size_t from = 0;
	for (;;) {
		std::optional<DisguisedWord::Match> first;
		for (const DisguisedWord& word : words) {
			const auto match = word.Find(text, from);
			// The earliest match wins. When two begin at the same place, the word that stands
			// first in the list is taken, even if the other is longer.
			if (match && (!first || match->begin < first->begin)) first = match;
		}
		if (!first) return masked + text.substr(from);
		masked += text.substr(from, first->begin - from) + u"@#$%";
		// Goes on behind the match in the unmasked text: a match from 2 to 5 in "x foo y" gives "x
		// @#$%", and the search resumes at 5.
		from = first->end;
	}
}

}  // namespace

bool ProfanityFilter::ContainsProfanity(std::string_view text) {
	return engine::Content::Load<BadWords>("BadWords").AreIn(text);
}

std::string ProfanityFilter::ReplaceProfanity(std::string_view text) {
	std::string masked(text);
	for (int list = 0; list < Count; ++list) masked = Replace(static_cast<List>(list), masked);
	return masked;
}

bool ProfanityFilter::Contains(List list, std::string_view text) {
	const std::u16string units = BadWords::Strip(text);
	const auto words = WordsOf(list);
	return std::any_of(words.begin(), words.end(), [&](const DisguisedWord& word) { return word.Find(units); });
}

std::string ProfanityFilter::Replace(List list, std::string_view text) {
	return FromUtf16(Mask(BadWords::Strip(text), WordsOf(list)));
}

std::string ProfanityFilter::StripTashkeel(std::string_view text) {
	return FromUtf16(BadWords::Strip(text));
}

}  // namespace game
