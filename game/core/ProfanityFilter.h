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

	// By one list alone.
	static bool ContainsProfanityArabic(std::string_view text) { return Contains(Arabic, text); }
	static bool ContainsProfanityArabicExact(std::string_view text) { return Contains(ArabicExact, text); }
	static bool ContainsProfanityArabeezy(std::string_view text) { return Contains(Arabeezy, text); }
	static bool ContainsProfanityArabeezyExact(std::string_view text) { return Contains(ArabeezyExact, text); }
	static bool ContainsProfanityEnglish(std::string_view text) { return Contains(English, text); }
	static bool ContainsProfanityOther(std::string_view text) { return Contains(Other, text); }
	static std::string ReplaceProfanityArabic(std::string_view text) { return Replace(Arabic, text); }
	static std::string ReplaceProfanityArabicExact(std::string_view text) { return Replace(ArabicExact, text); }
	static std::string ReplaceProfanityArabeezy(std::string_view text) { return Replace(Arabeezy, text); }
	static std::string ReplaceProfanityArabeezyExact(std::string_view text) { return Replace(ArabeezyExact, text); }
	static std::string ReplaceProfanityEnglish(std::string_view text) { return Replace(English, text); }
	static std::string ReplaceProfanityOther(std::string_view text) { return Replace(Other, text); }

	// Without the small signs over and under Arabic letters.
	static std::string StripTashkeel(std::string_view text);

private:
	enum List { Arabic, ArabicExact, Arabeezy, ArabeezyExact, English, Other, Count };
	static bool Contains(List list, std::string_view text);
	static std::string Replace(List list, std::string_view text);
};

}  // namespace game
