#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/text/Atlas.h"
#include "engine/ui/Box.h"
#include "engine/ui/ShapeStyle.h"

namespace engine {

class Texture;
struct Sprite;

// One rectangle for the graphics card: a rounded shape, a glyph or a picture, cut to a rounded clip.
struct Quad {
	enum Source : uint8_t { Shape, Glyph, Picture };

	glm::vec2 middle;  // pixels from the lower left of the screen
	glm::vec2 right;   // from the middle to its right and upper edges
	glm::vec2 up;
	std::array<uint32_t, 4> colours;  // bottom left, bottom right, top left, top right
	std::array<uint16_t, 4> part;     // left, top, right, bottom: pixels of the atlas, or 65535ths of a picture
	std::array<uint16_t, 4> radii;    // top left, top right, bottom right, bottom left, in eighths of a pixel
	std::array<int16_t, 4> clip;      // left, bottom, right, top, in pixels
	std::array<uint16_t, 4> edge;     // border, softness, clip radius (eighths), sweep (65535ths of a turn)
	std::array<uint8_t, 4> kind;      // source, -, -, -
};

// Quads in the order in which they cover each other. A picture of one's own begins a new stretch.
struct QuadList {
	struct Stretch {
		std::shared_ptr<Texture> picture;
		uint32_t end;
	};
	std::vector<Quad> quads;
	std::vector<Stretch> stretches;

	void Clear() {
		quads.clear();
		stretches.clear();
	}
	void Append(const QuadList& other);
};

// Draws into a list of quads. Lengths are in the units of the element that is being drawn.
class Painter {
public:
	explicit Painter(QuadList& list) : list_(&list) {}

	// --- what holds for everything that follows
	struct Frame {
		glm::mat3x2 toScreen{1, 0, 0, 1, 0, 0};
		float opacity = 1;
		float grey = 0;                              // colours lose themselves
		glm::vec2 shift{0, 0};                       // in pixels, of everything
		Box clip{{-32768, -32768}, {32767, 32767}};  // in pixels
		float clipRadius = 0;
		bool grows = false;  // or shrinks: its size is another one in the next picture
	};
	Frame frame;
	QuadList& List() { return *list_; }
	// Pixels to a unit.
	float Scale() const;
	glm::vec2 ToScreen(const glm::vec2& point) const { return frame.toScreen * glm::vec3(point, 1) + frame.shift; }

	// --- shapes
	struct Fill {
		std::array<Colour, 4> colours;  // bottom left, bottom right, top left, top right
		Fill(const Colour& all) : colours{all, all, all, all} {}
		Fill(const Colour& top, const Colour& bottom) : colours{bottom, bottom, top, top} {}
	};
	// `pressed` 0..1 takes a key's depth away.
	void DrawShape(const Box& box, const ShapeStyle& style, const Colour& tint = Colour::White(), float pressed = 0);
	void DrawBox(const Box& box, const Fill& fill, float radius = 0);
	void DrawRing(const Box& box, const Colour& colour, float width, float radius);
	// A part of a turn, clockwise from the top.
	void DrawPie(const Box& box, const Colour& colour, float radius, float part, float ringWidth = 0);
	void DrawShadow(const Box& box, const Colour& colour, float blur, float radius);

	// --- glyphs and pictures
	// `size` in units to the em. Stands on `place`.
	void DrawGlyph(FontFace face, uint32_t glyph, const glm::vec2& place, float size, const Colour& colour,
				   float outline = 0);
	// In the middle of a box, as high as it.
	void DrawIcon(uint32_t glyph, const Box& box, const Colour& colour, bool mirrored = false);
	void DrawPicture(const Sprite& sprite, const Box& box, const Colour& tint, float radius = 0);

private:
	using Radii = std::array<float, 4>;
	Quad& Add(const Box& box, const Fill& fill, const Radii& radii, Quad::Source source = Quad::Shape);
	QuadList* list_;
};

}  // namespace engine
