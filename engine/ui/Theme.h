#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/ui/ShapeStyle.h"

namespace engine {

// How a kind of text looks.
struct TextStyle {
	float size = 32;
	bool bold = false;
	Colour colour{0, 0, 0, 1};
	float outline = 0;
	Colour outlineColour{0, 0, 0, 1};
	BOOST_DESCRIBE_CLASS(TextStyle, (), (size, bold, colour, outline, outlineColour), (), ())
};

// How a control answers to what happens to it.
struct ControlLook {
	Colour hovered = Colour::White();
	Colour pressed = Colour::White();
	Colour disabled{1, 1, 1, 0.5f};
	float seconds = 0.08f;  // of the way from one state to the next
	ShapeBorder focus{4, {0, 0, 0, 1}};
	float focusGap = 6;
	BOOST_DESCRIBE_CLASS(ControlLook, (), (hovered, pressed, disabled, seconds, focus, focusGap), (), ())
};

// The one look of the whole interface, from content/theme.json. A style may begin with another: {"base": "button",
// ...}.
class Theme {
public:
	static const Theme& Current();
	static void Set(const Json& json);
	static int Changes();

	// Null when there is none of that name.
	const TextStyle* Text(std::string_view name) const;
	const ShapeStyle* Shape(std::string_view name) const;
	const ControlLook& Controls() const { return controls_; }

private:
	std::map<std::string, TextStyle, std::less<>> texts_;
	std::map<std::string, ShapeStyle, std::less<>> shapes_;
	ControlLook controls_;
};

// A field that takes the name of a style, or a style of its own. What is unknown is an error of the file.
template <class Style>
struct StyleChoice {
	std::string name;
	std::optional<Style> own;

	StyleChoice() = default;
	StyleChoice(std::string_view styleName) : name(styleName) {}
	bool IsSet() const { return own || !name.empty(); }
	const Style* Get() const {
		if (own) return &*own;
		if (const int now = Theme::Changes(); now != foundIn_) {
			found_ = name.empty() ? nullptr : Find();
			foundIn_ = now;
		}
		return found_;
	}

private:
	const Style* Find() const;
	mutable const Style* found_ = nullptr;
	mutable int foundIn_ = -1;  // the theme as it was then
};
template <>
const TextStyle* StyleChoice<TextStyle>::Find() const;
template <>
const ShapeStyle* StyleChoice<ShapeStyle>::Find() const;

template <class Style>
struct JsonForm<StyleChoice<Style>> {
	static Json Write(const StyleChoice<Style>& value, const JsonStyle& style) {
		return value.own ? ToJson(*value.own, style) : Json(value.name);
	}
	static void Read(const Json& json, StyleChoice<Style>& value, const JsonStyle& style) {
		value = {};
		if (json.is_string()) {
			value.name = json.get<std::string>();
			if (!value.name.empty() && !value.Get()) json_detail::Mismatch("a style of the theme", json);
		} else if (!json.is_null()) {
			ReadJson(json, value.own.emplace(), style);
		}
	}
};

}  // namespace engine
