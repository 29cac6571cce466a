#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Colour.h"

namespace engine {

// What drawing makes of named values; the names stand beside each.
struct Appearance {
	Colour colour;  // "_BaseColor", or with "_ColorIndex" 2 "_Color2"; its opacity fades the whole, also by
					// "_Transition" (1: gone)
	Colour splash = Colour::Clear();  // "_SplashColor", laid over everything by the amount "_Splash"
	uint32_t regions = 0xff;          // "_T1" to "_H": a region of 0 is hidden
	float glow = 0;                   // "_Glow", "_Trigger"
	float shiver = 0;                 // "_Effect_Intensity"
	glm::vec2 pictureOffset{0};       // "_Offset"
	float outline = 0.02f;            // "_Width" of an outline, in parts of the picture's height
};

// Numbers and colours by name, as materials hold them, and renderers that differ from their material.
class NamedValues {
public:
	void Set(std::string_view name, const glm::vec4& value);
	void Set(std::string_view name, const Colour& value) { Set(name, value.Vector()); }
	void Set(std::string_view name, float value) { Set(name, glm::vec4(value)); }
	bool Has(std::string_view name) const { return values_.contains(name); }
	// Zero when it isn't there.
	float Float(std::string_view name) const { return Vector(name).x; }
	Colour ColourOf(std::string_view name) const;
	glm::vec4 Vector(std::string_view name) const;
	// Takes over all of the others' values.
	void Set(const NamedValues& others);
	void Remove(std::string_view name);
	void Clear();
	bool IsEmpty() const { return values_.empty(); }
	const std::map<std::string, glm::vec4, std::less<>>& All() const { return values_; }

	// Another number after every change, never used twice.
	uint32_t Version() const { return version_; }

	Appearance Look() const;

private:
	std::map<std::string, glm::vec4, std::less<>> values_;
	uint32_t version_ = 0;
};

// In files: {"_BaseColor": "sunset", "_Splash": 1}
template <>
struct JsonForm<NamedValues> {
	static Json Write(const NamedValues& values, const JsonStyle&);
	static void Read(const Json& json, NamedValues& values, const JsonStyle&);
};

}  // namespace engine
