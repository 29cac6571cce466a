/*
 * Keeps numbers and colours alike as four floats under a name, and translates them into an
 * Appearance for drawing and into JSON and back. Each real change takes a new version from one
 * common counter, by which a holder of an earlier Look() can tell that it is out of date.
 */
#include "engine/render/NamedValues.h"

#include "engine/model/Mesh.h"

namespace engine {
namespace {

// Counts for all NamedValues together, so two that were changed separately don't meet at the same
// number. 0 is left to those never changed.
uint32_t NextVersion() {
	static uint32_t last = 0;
	return ++last;
}

Colour ToColour(const glm::vec4& v) {
	return {v.r, v.g, v.b, v.a};
}

}  // namespace

void NamedValues::Set(std::string_view name, const glm::vec4& value) {
	const auto found = values_.find(name);
	// Setting the same value again keeps the version, so doing it every frame doesn't make looks
	// be worked out anew.
	if (found != values_.end() && found->second == value) return;
	if (found != values_.end())
		found->second = value;
	else
		values_.emplace(name, value);
	version_ = NextVersion();
}

glm::vec4 NamedValues::Vector(std::string_view name) const {
	const auto found = values_.find(name);
	return found == values_.end() ? glm::vec4(0) : found->second;
}

// A missing name gives zero in all four parts, so the colour is fully transparent too.
Colour NamedValues::ColourOf(std::string_view name) const {
	return ToColour(Vector(name));
}

void NamedValues::Remove(std::string_view name) {
	const auto found = values_.find(name);
	if (found == values_.end()) return;
	values_.erase(found);
	version_ = NextVersion();
}

void NamedValues::Clear() {
	values_.clear();
	// Unlike Remove, this takes a new version even if there was nothing to clear.
	version_ = NextVersion();
}

// The others win where both have a name; names found only here stay.
void NamedValues::Set(const NamedValues& others) {
	for (const auto& [name, value] : others.values_) Set(name, value);
}

Appearance NamedValues::Look() const {
	Appearance appearance;
	const auto with = [&](std::string_view name, auto&& use) {
		if (const auto found = values_.find(name); found != values_.end()) use(found->second);
	};
	with("_BaseColor", [&](const glm::vec4& v) { appearance.colour = ToColour(v); });
	// Replaces the whole colour with its opacity, so it must come before "_Transition" fades it:
	// opacity 0.8 with a transition of 0.25 gives 0.6. If the chosen colour is missing,
	// "_BaseColor" stays.
	with("_ColorIndex", [&](const glm::vec4& v) {
		with(fmt::format("_Color{}", static_cast<int>(v.x)),
			 [&](const glm::vec4& c) { appearance.colour = ToColour(c); });
	});
	with("_Transition", [&](const glm::vec4& v) { appearance.colour.a *= 1 - glm::clamp(v.x, 0.f, 1.f); });
	// Takes only the hue and keeps the amount, which "_Splash" sets, to 0.8 at most, so that the
	// thing's own colour still shines through.
	with("_SplashColor", [&](const glm::vec4& v) { appearance.splash = ToColour(v).WithAlpha(appearance.splash.a); });
	with("_Splash", [&](const glm::vec4& v) { appearance.splash.a = glm::clamp(v.x, 0.f, 1.f) * 0.8f; });
	with("_Glow", [&](const glm::vec4& v) { appearance.glow = v.x; });
	// Comes after "_Glow" and so wins where both are set.
	with("_Trigger", [&](const glm::vec4& v) { appearance.glow = v.x; });
	with("_Effect_Intensity", [&](const glm::vec4& v) { appearance.shiver = v.x; });
	with("_Offset", [&](const glm::vec4& v) { appearance.pictureOffset = {v.x, v.y}; });
	with("_Width", [&](const glm::vec4& v) { appearance.outline = v.x; });
	// A name that is missing leaves its bit set. Region 2 with value 0 turns 0xff into 0xfb.
	for (std::size_t i = 0; i < Mesh::Regions.size(); ++i) {
		with(Mesh::Regions[i], [&](const glm::vec4& v) {
			const uint32_t bit = 1u << i;
			appearance.regions = v.x != 0 ? appearance.regions | bit : appearance.regions & ~bit;
		});
	}
	return appearance;
}

Json JsonForm<NamedValues>::Write(const NamedValues& values, const JsonStyle& style) {
	Json object = Json::object();
	for (const auto& [name, value] : values.All()) {
		// Set with a float fills all four parts, so four equal parts are written as one number.
		// Opaque white becomes 1 too, and reads back as the same four.
		const bool number = value == glm::vec4(value.x);
		object[name] = number ? Json(value.x) : ToJson(ToColour(value), style);
	}
	return object;
}

void JsonForm<NamedValues>::Read(const Json& json, NamedValues& values, const JsonStyle& style) {
	if (!json.is_object()) json_detail::Mismatch("named values", json);
	// Names that the JSON lacks don't survive. If an entry fails, those read before it stay.
	values.Clear();
	for (const auto& [name, value] : json.items()) {
		try {
			if (value.is_array()) {
				// [0.5, 0.25] becomes (0.5, 0.25, 0, 0), the form in which "_Offset" is read.
				glm::vec2 pair{};
				ReadJson(value, pair, style);
				values.Set(name, glm::vec4(pair, 0, 0));
			} else if (value.is_number()) {
				values.Set(name, value.get<float>());
			} else {
				Colour colour;
				ReadJson(value, colour, style);
				values.Set(name, colour);
			}
		} catch (const std::exception& error) {
			json_detail::Rethrow(name, error);
		}
	}
}

}  // namespace engine
