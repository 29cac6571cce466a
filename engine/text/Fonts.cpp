/*
 * Finds the game's font files in the system's folders, opens a file with FreeType when its face is
 * first asked for, and draws glyphs as pictures. Load stands behind the calls that need a face and
 * keeps two handles to one file: one stays at a fixed size for shaping, the other takes the size
 * that Draw needs. FaceOf picks a face letter by letter, and a glyph number found in one face
 * means nothing in another, so the two must travel together.
 */
#include "engine/text/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <cstdlib>
#include <filesystem>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/base/Log.h"

namespace engine {

namespace {

// Load takes the value of FontFace as the index, so the order here has to match the enum.
constexpr const char* Files[] = {
	"NotoSans-Regular.ttf",
	"NotoSans-Bold.ttf",
	"NotoSansArabic-Regular.ttf",
	"NotoSansArabic-Bold.ttf",
	"materialdesignicons-webfont.ttf",
	"NotoColorEmoji.ttf",
};

// The order is a ranking: FindFile keeps the first file of a name, so a font in the user's folders
// goes before one of the system.
std::vector<std::filesystem::path> FontFolders() {
	std::vector<std::filesystem::path> folders;
	if (const char* own = std::getenv("XDG_DATA_HOME")) folders.emplace_back(std::filesystem::path(own) / "fonts");
	if (const char* home = std::getenv("HOME"))
		folders.emplace_back(std::filesystem::path(home) / ".local/share/fonts");
	// A variable that is set but empty counts as unset and gives way to the usual folders.
	const char* shared = std::getenv("XDG_DATA_DIRS");
	std::istringstream list(shared && *shared ? shared : "/usr/local/share:/usr/share");
	for (std::string folder; std::getline(list, folder, ':');)
		folders.emplace_back(std::filesystem::path(folder) / "fonts");
	folders.emplace_back("/usr/share/fonts");
	return folders;
}

std::string FindFile(std::string_view name) {
	// The folders are walked once, on the first call; a font installed later is not found until
	// the program starts again.
	static const auto found = [] {
		std::map<std::string, std::string, std::less<>> files;
		for (const auto& folder : FontFolders()) {
			std::error_code error;
			const auto options = std::filesystem::directory_options::skip_permission_denied;
			// A folder that doesn't exist sets the error and ends its own loop, and the next
			// folder still has its turn.
			for (std::filesystem::recursive_directory_iterator it(folder, options, error), end; !error && it != end;
				 it.increment(error)) {
				// try_emplace leaves an earlier entry alone, which is what makes the order of the
				// folders count.
				files.try_emplace(it->path().filename().string(), it->path().string());
			}
		}
		return files;
	}();
	const auto it = found.find(name);
	if (it == found.end()) throw std::runtime_error("The font " + std::string(name) + " is not installed");
	return it->second;
}

bool IsColourful(FT_Face face) {
	return !FT_IS_SCALABLE(face);
}

// Averages the pixels that fall into each new one; emoji come in one large size only.
GlyphPicture Shrunk(const FT_Bitmap& source, float scale) {
	GlyphPicture picture;
	picture.width = std::max(1, static_cast<int>(std::lround(static_cast<float>(source.width) * scale)));
	picture.height = std::max(1, static_cast<int>(std::lround(static_cast<float>(source.rows) * scale)));
	picture.bytes.resize(static_cast<std::size_t>(picture.width * picture.height) * 4);
	const int sourceWidth = static_cast<int>(source.width);
	const int sourceHeight = static_cast<int>(source.rows);
	for (int y = 0; y < picture.height; ++y) {
		// Rows are shared out in whole numbers: with 136 rows for 20, row 0 takes 0 to 5 and row 1
		// takes 6 to 12. The max below gives a row at least one source row when the picture is
		// enlarged, so that `count` is never 0.
		const int top = y * sourceHeight / picture.height;
		const int bottom = std::max(top + 1, (y + 1) * sourceHeight / picture.height);
		for (int x = 0; x < picture.width; ++x) {
			const int left = x * sourceWidth / picture.width;
			const int right = std::max(left + 1, (x + 1) * sourceWidth / picture.width);
			int sum[4] = {};
			for (int sy = top; sy < bottom; ++sy) {
				const uint8_t* pixel = source.buffer + sy * source.pitch + left * 4;
				for (int sx = left; sx < right; ++sx, pixel += 4) {
					for (int c = 0; c < 4; ++c) sum[c] += pixel[c];
				}
			}
			const int count = (bottom - top) * (right - left);
			uint8_t* out = &picture.bytes[static_cast<std::size_t>(y * picture.width + x) * 4];
			// FreeType stores blue first, the picture red first. The colours come multiplied by
			// the opacity already, so plain averages are right at the edges too.
			out[0] = static_cast<uint8_t>(sum[2] / count);
			out[1] = static_cast<uint8_t>(sum[1] / count);
			out[2] = static_cast<uint8_t>(sum[0] / count);
			out[3] = static_cast<uint8_t>(sum[3] / count);
		}
	}
	return picture;
}

// The bitmap has one byte of coverage a pixel. Repeated four times it is white times opacity, as
// GlyphPicture wants it.
GlyphPicture White(const FT_Bitmap& source) {
	GlyphPicture picture;
	picture.width = static_cast<int>(source.width);
	picture.height = static_cast<int>(source.rows);
	picture.bytes.reserve(static_cast<std::size_t>(picture.width * picture.height) * 4);
	for (int y = 0; y < picture.height; ++y) {
		for (int x = 0; x < picture.width; ++x) {
			picture.bytes.insert(picture.bytes.end(), 4, source.buffer[y * source.pitch + x]);
		}
	}
	return picture;
}

}  // namespace

Fonts& Fonts::Get() {
	static Fonts* fonts = new Fonts;  // as long as the program: atlases and layouts of static objects refer to it
	return *fonts;
}

Fonts::Fonts() {
	FT_Library library = nullptr;
	if (FT_Init_FreeType(&library) != 0) throw std::runtime_error("The text renderer can't start");
	library_ = library;
}

// `measuring` also tells whether the face is loaded, which is why it is opened after `drawing`. A
// size belongs to a FreeType face, so drawing at 20 pixels with the handle for shaping would spoil
// its measures.
Fonts::Face& Fonts::Load(FontFace which) {
	Face& face = faces_[static_cast<int>(which)];
	if (face.measuring) return face;
	const std::string file = FindFile(Files[static_cast<int>(which)]);
	const auto open = [&](FT_Face* out) {
		if (FT_New_Face(static_cast<FT_Library>(library_), file.c_str(), 0, out) != 0) {
			throw std::runtime_error("The font file " + file + " can't be read");
		}
	};
	open(&face.drawing);
	open(&face.measuring);
	if (IsColourful(face.measuring)) {
		// A face of bitmaps can't be set to a free size, so its first fixed size is taken and Draw
		// scales the picture.
		FT_Select_Size(face.measuring, 0);
		FT_Select_Size(face.drawing, 0);
		// A little larger than the letters around it, as people know emoji.
		face.emsPerUnit = 1.15f / (64.0f * static_cast<float>(face.measuring->available_sizes[0].width));
	} else {
		FT_Set_Pixel_Sizes(face.measuring, 0, MeasureSize);
		// FreeType measures in 64ths of a pixel: at 128 pixels to the em, 8192 units are one em.
		face.emsPerUnit = 1.0f / (64.0f * MeasureSize);
	}
	return face;
}

FT_FaceRec_* Fonts::Measuring(FontFace face) {
	return Load(face).measuring;
}

float Fonts::EmsPerUnit(FontFace face) {
	return Load(face).emsPerUnit;
}

// Prefers the Latin face, then the Arabic one, then emoji. A letter that none of them has falls
// back to Latin, where it gets glyph 0.
FontFace Fonts::FaceOf(char32_t letter, bool bold, FontFace near) {
	const FontFace latin = bold ? FontFace::Bold : FontFace::Regular;
	const FontFace arabic = bold ? FontFace::ArabicBold : FontFace::ArabicRegular;
	const auto has = [&](FontFace face) { return FT_Get_Char_Index(Load(face).measuring, letter) != 0; };

	// Spaces, the invisible joiners and direction marks, and the sign that asks for an emoji's
	// coloured form. They stay with the letter before them, because a change of face would tear a
	// run apart and shaping couldn't join its parts.
	const bool joins = letter == U' ' || (letter >= 0x200C && letter <= 0x200F) || letter == 0xFE0F;
	if (joins && near != FontFace::Icons && near != FontFace::Emoji)
		return near == FontFace::ArabicRegular || near == FontFace::ArabicBold ? arabic : latin;
	if (joins) return has(near) ? near : latin;
	// Letters below 0x250 are Latin and skip the lookup.
	if (letter < 0x250 || has(latin)) return latin;
	if (has(arabic)) return arabic;
	return has(FontFace::Emoji) ? FontFace::Emoji : latin;
}

uint32_t Fonts::IconGlyph(std::string_view name) {
	const auto known = icons_.find(name);
	if (known != icons_.end()) return known->second;
	// FreeType needs a string that ends in a null, which a view doesn't promise. An unknown name
	// is kept as 0 as well and isn't looked up twice.
	const uint32_t glyph = FT_Get_Name_Index(Load(FontFace::Icons).measuring, std::string(name).c_str());
	icons_.emplace(name, glyph);
	return glyph;
}

GlyphPicture Fonts::Draw(FontFace which, uint32_t glyph, float size, float shift, float outline) {
	FT_Face face = Load(which).drawing;
	if (IsColourful(face)) {
		// A glyph that comes in another pixel format gives an empty picture, since Shrunk reads
		// four bytes a pixel.
		if (FT_Load_Glyph(face, glyph, FT_LOAD_COLOR) != 0 || face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA)
			return {};
		// The factor has to equal the one in Load, or the picture wouldn't fit the advance that
		// the layout reserved for it.
		const float scale = size * 1.15f / static_cast<float>(face->available_sizes[0].width);
		GlyphPicture picture = Shrunk(face->glyph->bitmap, scale);
		picture.corner = glm::ivec2(glm::round(glm::vec2(face->glyph->bitmap_left, face->glyph->bitmap_top) * scale));
		return picture;
	}

	// At 72 dots to the inch a point is a pixel, and sizes count in 64ths: 20.5 becomes 1312.
	FT_Set_Char_Size(face, 0, static_cast<FT_F26Dot6>(std::lround(size * 64)), 72, 72);
	// Without hinting the shape grows evenly with the size and fits the measures, which are taken
	// without it too.
	if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
	FT_Glyph shape = nullptr;
	if (FT_Get_Glyph(face->glyph, &shape) != 0) return {};
	if (outline > 0) {
		FT_Stroker stroker = nullptr;
		FT_Stroker_New(static_cast<FT_Library>(library_), &stroker);
		FT_Stroker_Set(stroker, std::lround(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
		// Takes the outer border and replaces `shape` with it, freeing the old one. The radius is
		// in 64ths as well, so an outline of 2 is set as 128.
		FT_Glyph_StrokeBorder(&shape, stroker, 0, 1);
		FT_Stroker_Done(stroker);
	}
	FT_Vector origin{std::lround(shift * 64), 0};
	GlyphPicture picture;
	// On success the outline is freed and `shape` becomes the bitmap; on failure it stays as it
	// was and the picture stays empty. Either way one FT_Done_Glyph below frees what is left.
	if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, &origin, 1) == 0) {
		const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
		picture = White(drawn->bitmap);
		picture.corner = {drawn->left, drawn->top};
	}
	FT_Done_Glyph(shape);
	return picture;
}

}  // namespace engine
