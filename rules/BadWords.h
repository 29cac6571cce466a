#pragma once

#include <boost/describe.hpp>

#include <string>
#include <string_view>
#include <vector>

#include "rules/DisguisedWord.h"

namespace rules {

// Words by where they count: standing alone between blanks, as a word of its own, at a word's end, behind a blank.
struct WordList {
	std::vector<std::string> alone;
	std::vector<std::string> word;
	std::vector<std::string> ending;
	std::vector<std::string> afterBlank;

	std::vector<DisguisedWord> Words() const;
};
BOOST_DESCRIBE_STRUCT(WordList, (), (alone, word, ending, afterBlank))

// What no name may hold: in Arabic, in Arabic by Latin letters and digits, in English. See "BadWords.words.json".
struct BadWords {
	WordList BadWordsAR;
	WordList BadWordsAR_Exact;
	WordList BadWordsArabeezy;
	WordList BadWordsArabeezy_Exact;
	WordList BadWordsEN;
	WordList BadWordsOther;

	bool AreIn(std::string_view text) const;
	// Without the small signs over and under Arabic letters, which hide no word.
	static std::u16string Strip(std::string_view text);
};
BOOST_DESCRIBE_STRUCT(BadWords, (),
					  (BadWordsAR, BadWordsAR_Exact, BadWordsArabeezy, BadWordsArabeezy_Exact, BadWordsEN,
					   BadWordsOther))

}  // namespace rules
