#pragma once

#include <glm/glm.hpp>

#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

// A colour as people pick it (sRGB, 0..1) with its opacity. Files write "#rrggbb", "#rrggbbaa" or a name of the
// palette, with an opacity behind a slash if wanted: "sunset/50".
struct Colour {
	float r = 1;
	float g = 1;
	float b = 1;
	float a = 1;

	static constexpr Colour White() { return {1, 1, 1, 1}; }
	static constexpr Colour Clear() { return {1, 1, 1, 0}; }
	// Throws JsonError for a text that is no colour.
	static Colour From(std::string_view text);

	constexpr Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
	glm::vec4 Vector() const { return {r, g, b, a}; }
	glm::vec4 Linear() const;  // for light to work with
	std::string Hex() const;

	friend bool operator==(const Colour&, const Colour&) = default;
};

Colour Mix(const Colour& from, const Colour& to, float part);

// The names that the one palette of the game gives to colours. Setting it replaces all of them.
void SetPalette(std::map<std::string, Colour, std::less<>> names);

template <>
struct JsonForm<Colour> {
	static Json Write(const Colour& value, const JsonStyle&) { return value.Hex(); }
	static void Read(const Json& json, Colour& value, const JsonStyle&);
};

}  // namespace engine
