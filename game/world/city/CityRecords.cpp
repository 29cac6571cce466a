/*
 * Turns the text of a plan into records, and written numbers into ints, throwing where either does
 * not fit.
 */
#include "game/world/city/CityRecords.h"

#include <charconv>

#include "engine/base/Json.h"

namespace game {

std::vector<BuildingPiece> ParsePointCloud(const std::string& text) {
	// The rest keeps its line break, which JSON passes over as blank space.
	const std::size_t line = text.find_first_of("\r\n");
	return engine::ParseJson<std::vector<BuildingPiece>>(line == std::string::npos ? "" : text.substr(line));
}

int ParseId(const std::string& text) {
	int id = 0;
	// Takes "12" and "-3"; an empty text, " 12" and "12a" throw.
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
	if (error != std::errc() || end != text.data() + text.size()) {
		throw std::runtime_error(fmt::format("\"{}\" is no number of a mesh", text));
	}
	return id;
}

}  // namespace game
