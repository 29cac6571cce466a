#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace rules {

// Recognises one word however it is written: with look-alikes ("$" for an s), stretched letters, and anything that is
// no letter between them. Looks at each character of a text once.
class DisguisedWord {
public:
	enum class Bounds { Alone, Word, Ending, AfterBlank };

	// Plain letters; "+" after one allows it again and again, "*" also lets it be left out (not at its end).
	// K, I, O, S and T stand for a sound, with all the letters that chats write it by.
	DisguisedWord(std::string_view word, Bounds bounds);

	struct Match {
		std::size_t begin;
		std::size_t end;
	};
	// The first one at or after a place.
	std::optional<Match> Find(std::u16string_view text, std::size_t from = 0) const;

private:
	struct Letter {
		std::u16string forms;
		bool again = false;
		bool maybe = false;
	};
	bool MayBegin(std::u16string_view text, std::size_t at) const;
	bool MayEnd(std::u16string_view text, std::size_t at) const;

	std::vector<Letter> letters_;
	Bounds bounds_;
};

}  // namespace rules
