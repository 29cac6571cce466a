#pragma once

#include <glm/glm.hpp>

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

struct FT_FaceRec_;

namespace engine {

enum class FontFace : uint8_t { Regular, Bold, ArabicRegular, ArabicBold, Icons, Emoji };

// A drawn glyph: four bytes a pixel, colour times opacity, rows from the top.
struct GlyphPicture {
	int width = 0;
	int height = 0;
	glm::ivec2 corner{0, 0};  // top left, in pixels right of and above the point where the glyph stands
	std::vector<uint8_t> bytes;
};

// The faces of the game, from the system's font folders.
class Fonts {
public:
	// Shaping measures in this many pixels to the em; layouts scale it.
	static constexpr int MeasureSize = 128;

	static Fonts& Get();

	// For shaping, set to MeasureSize.
	FT_FaceRec_* Measuring(FontFace face);
	// What the measures of a face have to be multiplied with to become ems.
	float EmsPerUnit(FontFace face);
	// The first face that has the letter; `near` is the face of the letter before it, which spaces and signs keep.
	FontFace FaceOf(char32_t letter, bool bold, FontFace near);

	uint32_t IconGlyph(std::string_view name);  // 0 when there is none

	// `size` in pixels to the em, `shift` the part of a pixel by which the glyph is moved right, `outline` the width
	// of a line around it, drawn in place of the glyph.
	GlyphPicture Draw(FontFace face, uint32_t glyph, float size, float shift, float outline);

private:
	Fonts();
	struct Face {
		FT_FaceRec_* measuring = nullptr;
		FT_FaceRec_* drawing = nullptr;
		float emsPerUnit = 0;
	};
	Face& Load(FontFace face);
	Face faces_[6];
	std::map<std::string, uint32_t, std::less<>> icons_;
	void* library_ = nullptr;
};

}  // namespace engine
