#pragma once

#include <string>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/ui/Box.h"

namespace engine {

class Painter;

// A shape or a glyph of a drawing. Lengths are parts of its size.
struct DrawingLayer {
	std::string glyph;  // of the icon font; or a shape:
	std::string letters;
	bool box = false;
	bool disc = false;
	Colour colour = Colour::White();
	std::optional<Colour> below;  // the colour runs down to this one
	float size = 1;
	float width = 1;       // by its height
	glm::vec2 at{0, 0};    // from the middle
	float radius = 0.25f;  // of a box's corners
	float line = 0;        // only the edge, this wide
	float soft = 0;        // how far the edge fades
	float turn = 0;        // degrees, clockwise
	int around = 1;        // copies round the middle
	float outline = 0;     // around a glyph
	Colour outlineColour{0, 0, 0, 1};
	BOOST_DESCRIBE_CLASS(DrawingLayer, (),
						 (glyph, letters, box, disc, colour, below, size, width, at, radius, line, soft, turn, around,
						  outline, outlineColour),
						 (), ())
};

// An icon of shapes and glyphs, sharp at every size.
class Drawing {
public:
	void Paint(Painter& painter, const Box& box, const Colour& tint, bool mirrored = false) const;

	std::vector<DrawingLayer> layers;
	bool turnsRound = false;  // points the other way in languages that read from the right
	BOOST_DESCRIBE_CLASS(Drawing, (), (layers, turnsRound), (), ())
};

}  // namespace engine
