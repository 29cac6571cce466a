/*
 * Turns bytes into Base64 and back, three bytes to four digits of six bits each; both ways share
 * one alphabet, where a digit's place is its value.
 */
#include "engine/net/Base64.h"

#include <cstdint>

namespace engine {

namespace {

constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

}  // namespace

std::string ToBase64(std::string_view bytes) {
	std::string text;
	// Rounds up to whole groups: 4 bytes need 8 digits.
	text.reserve((bytes.size() + 2) / 3 * 4);
	for (std::size_t i = 0; i < bytes.size(); i += 3) {
		// Past the end a zero fills the group: "M" becomes "TQ==".
		const auto byte = [&](std::size_t at) { return at < bytes.size() ? static_cast<uint8_t>(bytes[at]) : 0u; };
		const uint32_t three = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
		text += Digits[three >> 18];
		text += Digits[three >> 12 & 63];
		text += i + 1 < bytes.size() ? Digits[three >> 6 & 63] : '=';
		text += i + 2 < bytes.size() ? Digits[three & 63] : '=';
	}
	return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
	if (text.size() % 4 != 0) return {};
	for (int i = 0; i < 2 && text.ends_with('='); ++i) text.remove_suffix(1);
	std::string bytes;
	bytes.reserve(text.size() * 3 / 4);
	uint32_t bits = 0;
	int count = 0;
	for (const char c : text) {
		const auto digit = Digits.find(c);
		if (digit == std::string_view::npos) return {};
		bits = bits << 6 | static_cast<uint32_t>(digit);
		count += 6;
		// Bits left at the end are dropped: "TQ" holds 12, which give one byte and four spare.
		if (count < 8) continue;
		count -= 8;
		bytes += static_cast<char>(bits >> count & 255);
	}
	return bytes;
}

}  // namespace engine
