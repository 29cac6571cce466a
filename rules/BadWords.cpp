/*
 * Tests a text against six word lists and stops at the first hit. Each list becomes
 * DisguisedWords, whose Bounds follow from the group a word stands in.
 */
#include "rules/BadWords.h"

#include <algorithm>

#include "rules/Utf16.h"

namespace rules {

std::vector<DisguisedWord> WordList::Words() const {
	std::vector<DisguisedWord> words;
	const auto add = [&](const std::vector<std::string>& texts, DisguisedWord::Bounds bounds) {
		for (const std::string& text : texts) words.emplace_back(text, bounds);
	};
	add(alone, DisguisedWord::Bounds::Alone);
	add(word, DisguisedWord::Bounds::Word);
	add(ending, DisguisedWord::Bounds::Ending);
	add(afterBlank, DisguisedWord::Bounds::AfterBlank);
	return words;
}

bool BadWords::AreIn(std::string_view text) const {
	const std::u16string units = Strip(text);
	for (const WordList* list :
		 {&BadWordsAR, &BadWordsAR_Exact, &BadWordsArabeezy, &BadWordsArabeezy_Exact, &BadWordsEN, &BadWordsOther}) {
		// Built anew at each call, so a change to the lists counts at once.
		const auto words = list->Words();
		if (std::ranges::any_of(words, [&](const DisguisedWord& word) { return word.Find(units).has_value(); }))
			return true;
	}
	return false;
}

std::u16string BadWords::Strip(std::string_view text) {
	std::u16string units = ToUtf16(text);
	// Both ranges lie within single UTF-16 units, so erasing unit by unit can't split a surrogate
	// pair.
	std::erase_if(units, [](char16_t c) { return (c >= 0x0617 && c <= 0x061A) || (c >= 0x064B && c <= 0x0652); });
	return units;
}

}  // namespace rules
