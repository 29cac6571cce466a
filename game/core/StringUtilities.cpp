/*
 * Builds strings for labels: rich-text tags for colours and sprites, grouped numbers, prices and
 * times. Price joins a sprite tag and a grouped number, and GetTimeString walks its format by
 * hand, with unit letters from the player's language.
 */
#include "game/core/StringUtilities.h"

#include <charconv>
#include <cmath>

#include "engine/text/Localization.h"

namespace game {
namespace {

std::string WithDigits(int64_t number, int digits) {
	// The sign is written apart, so zeros pad the digits alone: -5 with two digits gives "-05".
	return fmt::format("{}{:0{}}", number < 0 ? "-" : "", std::abs(number), std::max(digits, 1));
}

// The letter behind a number of hours, minutes or seconds, as the player's language writes it.
std::string UnitOf(char letter) {
	const std::string key = fmt::format("Unit_{}", letter);
	engine::Localization& texts = engine::Localization::Get();
	return texts.Has("GameStrings", key) ? texts.Text("GameStrings", key) : std::string(1, letter);
}

}  // namespace

std::string StringUtilities::Color(std::string_view text, const engine::Colour& colour) {
	return fmt::format("<color=#{}>{}</color>", GetHash(colour), text);
}

std::string StringUtilities::GetHash(const engine::Colour& colour) {
	// Parts outside 0 to 1 are clamped, which keeps each at two hex digits: 0.5 becomes 128, or
	// "80". Alpha is left out.
	const auto byte = [](float part) { return static_cast<int>(std::nearbyint(std::clamp(part, 0.f, 1.f) * 255)); };
	return fmt::format("{:02X}{:02X}{:02X}", byte(colour.r), byte(colour.g), byte(colour.b));
}

std::string StringUtilities::GetSpriteHTML(std::string_view spriteName) {
	return fmt::format("<sprite name=\"{}\">", spriteName);
}

std::string StringUtilities::GetSpriteHTML(HtmlSprites htmlSprite) {
	return GetSpriteHTML(engine::EnumName(htmlSprite));
}

std::string StringUtilities::Grouped(int number) {
	return engine::Localization::Fill("{N:N0}", {{"N", int64_t{number}}});
}

std::string StringUtilities::Price(int amount, HtmlSprites coin) {
	return fmt::format("{} {}", GetSpriteHTML(coin), Grouped(amount));
}

std::string StringUtilities::GetTimeString(std::chrono::seconds time, std::string_view timeFormat) {
	const int64_t seconds = time.count();
	// 3725 seconds give 1, 2 and 5. Hours don't wrap at a day: 90000 seconds are 25 hours.
	const std::array<int64_t, 3> parts{seconds / 3600, seconds / 60 % 60, seconds % 60};
	std::string text;
	for (std::size_t i = 0; i < timeFormat.size(); ++i) {
		const std::size_t end = timeFormat.find('}', i);
		// Anything but 0, 1 or 2 behind the brace fails the test below and is copied as it stands;
		// a negative value turns into a huge one here.
		const auto part = static_cast<std::size_t>(i + 1 < timeFormat.size() ? timeFormat[i + 1] - '0' : -1);
		if (timeFormat[i] != '{' || end == std::string_view::npos || part >= parts.size()) {
			text += timeFormat[i];
			continue;
		}
		int digits = 1;
		// A digit stands at i + 1 by now, so `end` is at least i + 2 and the length can't drop
		// below zero.
		const std::string_view form = timeFormat.substr(i + 2, end - i - 2);  // ":D2" or nothing
		if (form.starts_with(":D")) std::from_chars(form.data() + 2, form.data() + form.size(), digits);
		text += WithDigits(parts[part], digits);
		i = end;
		const char next = i + 1 < timeFormat.size() ? timeFormat[i + 1] : ' ';
		// Only a letter right behind a part is translated. With 3725 seconds, "{0}h {1:D2}m" gives
		// "1h 02m" where the language has no units of its own.
		if (next == 'h' || next == 'm' || next == 's') {
			text += UnitOf(next);
			++i;
		}
	}
	return text;
}

}  // namespace game
