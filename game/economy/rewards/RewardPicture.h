#pragma once

#include <string>
#include <string_view>

#include "rules/Awards.h"

namespace engine {
class Picture;
}

namespace game {

// How players recognise a reward wherever it is shown: its picture and its amount.
struct RewardPicture {
	static std::string AddressOf(const rules::Award& award);
	static std::string AmountOf(const rules::Award& award);  // "500", for boosters "+20%"
	static std::string TimesOf(const rules::Award& award);   // "x1,800"
	// A present where there is no such picture.
	static void Show(engine::Picture& picture, std::string_view address);
};

}  // namespace game
