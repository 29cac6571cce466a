/*
 * Reads margins from JSON: an array of four fills the sides in order, anything else is read as two
 * values, each used for both opposite sides.
 */
#include "engine/ui/Box.h"

namespace engine {

void JsonForm<Margins>::Read(const Json& json, Margins& value, const JsonStyle& style) {
	if (json.is_array() && json.size() == 4) {
		std::array<float, 4> sides{};
		ReadJson(json, sides, style);
		value = {sides[0], sides[1], sides[2], sides[3]};
	} else {
		glm::vec2 sides{};
		ReadJson(json, sides, style);
		value = {sides.x, sides.y, sides.x, sides.y};
	}
}

}  // namespace engine
