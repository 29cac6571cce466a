#pragma once

#include <optional>

#include "engine/base/Colour.h"
#include "engine/ui/Box.h"

namespace engine {

struct ShapeBorder {
	float width = 0;
	Colour colour;
	BOOST_DESCRIBE_CLASS(ShapeBorder, (), (width, colour), (), ())
};

struct ShapeShadow {
	Colour colour{0, 0, 0, 0.2f};
	float blur = 16;
	glm::vec2 offset{0, -6};
	BOOST_DESCRIBE_CLASS(ShapeShadow, (), (colour, blur, offset), (), ())
};

// How a panel, a button or a bar looks. Lengths are in the canvas's units.
struct ShapeStyle {
	Colour fill;
	std::optional<Colour> fillBelow;            // the fill runs from the one down to the other
	float radius = 0;                           // a large one makes the ends round
	std::optional<std::array<float, 4>> radii;  // top left, top right, bottom right, bottom left
	std::optional<ShapeBorder> border;
	std::optional<ShapeShadow> shadow;
	float depth = 0;  // of a rim below, as of a thick key; goes away while it is pressed
	std::optional<Colour> rim;
	BOOST_DESCRIBE_CLASS(ShapeStyle, (), (fill, fillBelow, radius, radii, border, shadow, depth, rim), (), ())
};

}  // namespace engine
