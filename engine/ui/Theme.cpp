/*
 * Holds the one current theme, read from the content folder when first asked for, and finds styles
 * in it by name. Each Set replaces the theme and raises a counter, by which StyleChoice notices
 * that its kept pointer is out of date.
 */
#include "engine/ui/Theme.h"

#include <fstream>
#include <memory>
#include <sstream>

#include "engine/content/Content.h"

namespace engine {

namespace {

std::unique_ptr<Theme> current;
std::filesystem::path folder;  // of the content that it belongs to
int changes = 0;

template <class Styles>
void ReadStyles(const Json& json, Styles& styles) {
	for (const auto& [name, fields] : json.items()) {
		typename Styles::mapped_type style;
		// A copy, because "base" is taken out before the strict reading, which is for the style's
		// own fields.
		Json own = fields;
		if (const auto base = own.find("base"); base != own.end()) {
			const auto it = styles.find(base->template get<std::string>());
			if (it == styles.end()) throw JsonError(name + ": there is no style " + base->dump() + " above it");
			// The base is copied whole and the fields given here are then read over it. It must
			// already be in styles, so it has to be read earlier.
			style = it->second;
			own.erase("base");
		}
		try {
			ReadJson(own, style, {.strict = true});
		} catch (const JsonError& error) {
			throw JsonError(name + ": " + error.what());
		}
		styles.insert_or_assign(name, std::move(style));
	}
}

}  // namespace

const Theme& Theme::Current() {
	// One that was read stays; only without content is there something to wait for.
	if (current && (!folder.empty() || Content::Folder().empty())) return *current;
	const auto file = Content::Folder() / "theme.json";
	std::ifstream in(file);
	std::stringstream text;
	text << in.rdbuf();
	try {
		// Without a file the theme is empty, and the controls keep their defaults.
		Set(in ? ParseJsonText(text.str()) : Json::object());
	} catch (const JsonError& error) {
		throw ContentError(file.string() + ": " + error.what());
	}
	return *current;
}

void Theme::Set(const Json& json) {
	// Built completely before it replaces the current one, so an error in the JSON leaves the old
	// theme and pointers into it intact.
	auto theme = std::make_unique<Theme>();
	if (json.contains("text")) ReadStyles(json["text"], theme->texts_);
	if (json.contains("shapes")) ReadStyles(json["shapes"], theme->shapes_);
	if (json.contains("controls")) ReadJson(json["controls"], theme->controls_, {.strict = true});
	current = std::move(theme);
	folder = Content::Folder();
	++changes;
}

const TextStyle* Theme::Text(std::string_view name) const {
	const auto it = texts_.find(name);
	return it == texts_.end() ? nullptr : &it->second;
}

const ShapeStyle* Theme::Shape(std::string_view name) const {
	const auto it = shapes_.find(name);
	return it == shapes_.end() ? nullptr : &it->second;
}

int Theme::Changes() {
	// Loads the theme first if need be, so that this load is already in the number returned.
	Current();
	return changes;
}

template <>
const TextStyle* StyleChoice<TextStyle>::Find() const {
	return Theme::Current().Text(name);
}
template <>
const ShapeStyle* StyleChoice<ShapeStyle>::Find() const {
	return Theme::Current().Shape(name);
}

}  // namespace engine
