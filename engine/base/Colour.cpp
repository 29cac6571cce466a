/*
 * Reads colours from text or JSON and writes them back as hex, with the palette in one static map
 * behind Palette(). From decides by a leading '#' between hex digits and a palette name. What fits
 * neither ends in Mismatch, which throws, so no caller gets a half-read colour.
 */
#include "engine/base/Colour.h"

#include <charconv>

namespace engine {
namespace {

std::map<std::string, Colour, std::less<>>& Palette() {
	static std::map<std::string, Colour, std::less<>> names;
	return names;
}

std::optional<Colour> FromHex(std::string_view digits) {
	if (digits.size() != 6 && digits.size() != 8) return {};
	uint32_t value = 0;
	const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
	if (error != std::errc() || end != digits.data() + digits.size()) return {};
	// Six digits get an opaque last byte, so both lengths share one layout: "ff8000" becomes
	// 0xff8000ff, and part(24) gives 255 / 255 = 1.
	if (digits.size() == 6) value = value << 8 | 0xff;
	const auto part = [&](int shift) { return static_cast<float>(value >> shift & 0xff) / 255; };
	return Colour{part(24), part(16), part(8), part(0)};
}

}  // namespace

Colour Colour::From(std::string_view text) {
	if (text.starts_with('#')) {
		if (auto colour = FromHex(text.substr(1))) return *colour;
	} else {
		const auto slash = text.find('/');
		const auto named = Palette().find(text.substr(0, slash));
		int percent = 100;
		if (slash != std::string_view::npos) {
			const char* end = text.data() + text.size();
			// Digits must reach the end of the text: "sunset/5x" stops at the x and turns to -1,
			// which the check below refuses like a negative percentage.
			if (std::from_chars(text.data() + slash + 1, end, percent).ptr != end) percent = -1;
		}
		if (named != Palette().end() && percent >= 0) {
			// Scales the opacity that the palette gives: 0.8 with "/50" becomes 0.4.
			return named->second.WithAlpha(named->second.a * static_cast<float>(percent) / 100);
		}
	}
	json_detail::Mismatch("a colour", Json(text));
}

glm::vec4 Colour::Linear() const {
	const auto linear = [](float c) { return c <= 0.04045f ? c / 12.92f : std::pow((c + 0.055f) / 1.055f, 2.4f); };
	return {linear(r), linear(g), linear(b), a};
}

std::string Colour::Hex() const {
	// Clamped first, as a part above 1 would need three hex digits. 0.5 gives 127.5, rounded to
	// 128, so "80".
	const auto byte = [](float c) { return static_cast<int>(std::lround(glm::clamp(c, 0.f, 1.f) * 255)); };
	std::string text = fmt::format("#{:02x}{:02x}{:02x}", byte(r), byte(g), byte(b));
	if (byte(a) != 255) text += fmt::format("{:02x}", byte(a));
	return text;
}

Colour Mix(const Colour& from, const Colour& to, float part) {
	const glm::vec4 mixed = glm::mix(from.Vector(), to.Vector(), part);
	return {mixed.r, mixed.g, mixed.b, mixed.a};
}

void SetPalette(std::map<std::string, Colour, std::less<>> names) {
	// Colours read earlier keep their values, as From hands out copies.
	Palette() = std::move(names);
}

void JsonForm<Colour>::Read(const Json& json, Colour& value, const JsonStyle&) {
	if (json.is_array() && json.size() == 4) {  // as animations write it
		float parts[4];
		json_detail::ReadFloats(json, parts, 4);
		value = {parts[0], parts[1], parts[2], parts[3]};
		return;
	}
	if (!json.is_string()) json_detail::Mismatch("a colour", json);
	value = Colour::From(json.get_ref<const std::string&>());
}

}  // namespace engine
