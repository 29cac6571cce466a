#pragma once

#include <string>
#include <string_view>

namespace game {

// Finds offensive words in what players write: in Arabic, in Arabic by Latin letters and digits, and in English.
// The words stand in "BadWords.words.json".
class ProfanityFilter {
public:
	static bool ContainsProfanity(std::string_view text);
	// Each offensive word becomes "@#$%".
	static std::string ReplaceProfanity(std::string_view text);
	// Without the small signs over and under Arabic letters.
	static std::string StripTashkeel(std::string_view text);
};

}  // namespace game
