/*
 * Searches UTF-16 text for a disguised word in a single pass. The constructor turns the pattern
 * into letters_, each with its accepted forms and repeat flags. Find moves through them with
 * working arrays of its own, so it leaves the object unchanged, and asks MayBegin and MayEnd
 * whether the surroundings suit bounds_.
 */
#include "rules/DisguisedWord.h"

#include <algorithm>
#include <array>

#include "rules/Utf16.h"

namespace rules {
namespace {

bool IsArabic(char16_t c) {
	return (c >= 0x0600 && c <= 0x06FF) || (c >= 0x0750 && c <= 0x077F) || (c >= 0xFB50 && c <= 0xFC3F) ||
		   (c >= 0xFE70 && c <= 0xFEFC);
}

bool IsLatin(char16_t c) {
	return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9');
}

// What may stand between the letters of a word.
bool IsSeparator(char16_t c) {
	// Digits count as Latin, so "a.b" can read as "ab" but "a1b" cannot. Signs such as "$" are
	// separators and may be letter forms as well.
	return !IsLatin(c) && !IsArabic(c);
}

bool IsBlank(char16_t c) {
	return c == ' ' || (c >= '\t' && c <= '\r') || c == 0x85 || c == 0xA0 || c == 0x1680 ||
		   (c >= 0x2000 && c <= 0x200A) || c == 0x2028 || c == 0x2029 || c == 0x202F || c == 0x205F || c == 0x3000;
}

bool IsLetter(char16_t c) {
	constexpr std::u16string_view ArabicMarks = u"\u060C\u061B\u061F\u066A\u066B\u066C\u066D\u06D4";
	// The last range spans the Arabic block; without its !IsArabic the marks excluded before would
	// come back in as letters.
	return IsLatin(c) || c == '_' || (IsArabic(c) && ArabicMarks.find(c) == ArabicMarks.npos) ||
		   (c >= 0xC0 && c < 0x2000 && c != 0xD7 && c != 0xF7 && !IsArabic(c));
}

std::u16string FormsOf(char16_t letter) {
	switch (letter) {
		case 'a': return u"aA@";
		case 'e': return u"eE3";
		case 'h': return u"hH#";
		case 'i': return u"iI!1";
		case 'o': return u"oO0";
		case 's': return u"sS$";
		case 'K': return u"kKcCqQ";
		case 'I': return u"iIeEyY!1";
		case 'O': return u"oOuU0";
		case 'S': return u"sS$zZ";
		case 'T': return u"tTdD6";
		default: break;
	}
	// Only small letters get both cases; another character without a case above stands for itself
	// alone.
	if (letter >= 'a' && letter <= 'z') return {letter, static_cast<char16_t>(letter - 'a' + 'A')};
	return {letter};
}

}  // namespace

DisguisedWord::DisguisedWord(std::string_view word, Bounds bounds) : bounds_(bounds) {
	// The word must start with a letter: "+" and "*" change the one before them, and Find needs at
	// least one.
	for (const char16_t c : ToUtf16(word)) {
		if (c == '+' || c == '*') {
			letters_.back().again = true;
			letters_.back().maybe = c == '*';
		} else {
			letters_.push_back({FormsOf(c)});
		}
	}
}

// Follows all readings of the text at once. For each letter it keeps where the reading began that has just read this
// letter, and where the one began that may read it next. Where two readings meet, the one that began earlier goes on.
std::optional<DisguisedWord::Match> DisguisedWord::Find(std::u16string_view text, std::size_t from) const {
	constexpr std::size_t None = std::u16string_view::npos;
	const std::size_t count = letters_.size();
	std::vector<std::size_t> read(count, None);
	std::vector<std::size_t> next(count, None);
	std::optional<Match> found;
	for (std::size_t at = from; at < text.size(); ++at) {
		next[0] = !found && MayBegin(text, at) ? at : None;
		for (std::size_t i = 1; i < count; ++i) {
			// Lets a reading pass over an optional letter. Going upwards, it can skip several in a
			// row.
			if (letters_[i - 1].maybe) next[i] = std::min(next[i], next[i - 1]);
		}
		std::size_t earliest = None;
		// Backwards, so that next[i + 1] is used before this character renews it. Forwards, a
		// single "s" could be read as both letters of "ss".
		for (std::size_t i = count; i-- > 0;) {
			const bool fits = letters_[i].forms.find(text[at]) != std::u16string::npos;
			read[i] = fits ? std::min(next[i], letters_[i].again ? read[i] : None) : None;
			earliest = std::min(earliest, read[i]);
			if (i + 1 == count) continue;
			next[i + 1] = std::min(read[i], IsSeparator(text[at]) ? next[i + 1] : None);
			earliest = std::min(earliest, next[i + 1]);
		}
		const std::size_t begin = read.back();
		// The earliest beginning wins, then the longest end. With AfterBlank, "ab+" in "a.bb,"
		// first gives 0 to 3, then 0 to 4; the comma ends the last reading and the search.
		if (begin != None && MayEnd(text, at + 1) && (!found || begin <= found->begin)) found = Match{begin, at + 1};
		if (found && earliest > found->begin) break;  // nothing better can come
	}
	return found;
}

bool DisguisedWord::MayBegin(std::u16string_view text, std::size_t at) const {
	const bool first = at == 0;
	switch (bounds_) {
		case Bounds::Alone:
		case Bounds::AfterBlank: return first || IsBlank(text[at - 1]);
		// Exactly one side of the place must be a letter. A word opening with "@" therefore fits
		// only right after a letter, not at the start of the text.
		case Bounds::Word: return (first || !IsLetter(text[at - 1])) == IsLetter(text[at]);
		default: return true;
	}
}

// Here `at` is the place just behind the last character read, so it is at least 1 and may equal
// the text's size.
bool DisguisedWord::MayEnd(std::u16string_view text, std::size_t at) const {
	const bool last = at == text.size();
	switch (bounds_) {
		case Bounds::Alone:
		case Bounds::Ending: return last || IsBlank(text[at]);
		case Bounds::Word: return (last || !IsLetter(text[at])) == IsLetter(text[at - 1]);
		default: return true;
	}
}

}  // namespace rules
