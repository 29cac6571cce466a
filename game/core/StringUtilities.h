#pragma once

#include <chrono>
#include <string>
#include <string_view>

#include "engine/base/Colour.h"

namespace game {

// The icons that can stand within a text, by their names.
enum class HtmlSprites { money, Gmoney, gems, SkipIts, WatchAd, None };
BOOST_DESCRIBE_ENUM(HtmlSprites, money, Gmoney, gems, SkipIts, WatchAd, None)

// Marks up texts for the labels that show them.
class StringUtilities {
public:
	static std::string Color(std::string_view text, const engine::Colour& colour);
	static std::string GetHash(const engine::Colour& colour);  // "FF0000"; opacity is left out
	static std::string GetSpriteHTML(std::string_view spriteName);
	static std::string GetSpriteHTML(HtmlSprites htmlSprite);
	static std::string Grouped(int number);  // "12,345"
	static std::string Price(int amount, HtmlSprites coin = HtmlSprites::money);
	// Fills {0}, {1} and {2} with hours, minutes and seconds; {0:D2} has at least two digits.
	static std::string GetTimeString(std::chrono::seconds time, std::string_view timeFormat);
};

}  // namespace game
