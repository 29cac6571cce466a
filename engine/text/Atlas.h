#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/text/Fonts.h"

namespace engine {

class Texture;

// Where a glyph lies in the atlas, and where its top left corner goes when it is drawn.
struct AtlasGlyph {
	glm::u16vec2 from{0, 0};
	glm::u16vec2 to{0, 0};
	glm::ivec2 corner{0, 0};  // pixels right of and above the point where the glyph stands
	bool IsEmpty() const { return from == to; }
};

// One picture with every glyph that was drawn so far, each in the sizes in which it was needed. It grows; when it can
// grow no more it starts anew and its generation changes.
class Atlas {
public:
	static Atlas& Get();

	// `size` in pixels to the em. What it returns stays in place for the present generation.
	const AtlasGlyph& Glyph(FontFace face, uint32_t glyph, float size, float shift = 0, float outline = 0);
	int Generation() const { return generation_; }

	// Colour times opacity.
	Texture& Picture() { return *texture_; }
	glm::ivec2 Size() const;

	// The size in which a glyph is kept that is to be shown at `size`: whole steps, so that moving sizes don't fill
	// the atlas.
	static float KeptSize(float size);
	// The same for what grows or shrinks at this moment: a few sizes serve its whole way.
	static float PassingSize(float size);

private:
	explicit Atlas();
	bool FindRoom(int width, int height, glm::ivec2& place);
	void StartAnew();

	struct Shelf {
		int top, height, used;
	};
	std::unique_ptr<Texture> texture_;
	std::vector<Shelf> shelves_;
	std::unordered_map<uint64_t, AtlasGlyph> glyphs_;
	int generation_ = 1;
};

}  // namespace engine
