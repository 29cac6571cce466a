/*
 * Keeps drawn glyphs in one texture, so that each is drawn at its first request and then looked
 * up. They stand on shelves, rows of a fixed height that fill from left to right. The texture
 * grows while places stay as they are; once it is full at its largest, everything is dropped and
 * generation_ goes up, which makes all earlier places and references void.
 */
#include "engine/text/Atlas.h"

#include "engine/render/Texture.h"

namespace engine {

namespace {

constexpr int FirstSize = 1024;
constexpr int LargestSize = 4096;
constexpr int Gap = 1;  // between glyphs, so that smooth sampling meets no neighbour

}  // namespace

Atlas& Atlas::Get() {
	static Atlas* atlas = new Atlas;
	return *atlas;
}

Atlas::Atlas() {
	StartAnew();
}

void Atlas::StartAnew() {
	texture_ = std::make_unique<Texture>(Image(FirstSize, FirstSize), Texture::Look::Drawn);
	shelves_.clear();
	glyphs_.clear();
	++generation_;
}

glm::ivec2 Atlas::Size() const {
	return {texture_->Width(), texture_->Height()};
}

// 13.3 becomes 13.5, 50 becomes 52 and 100 becomes 112. From 48 on it only rounds up.
float Atlas::KeptSize(float size) {
	size = std::clamp(size, 4.0f, 512.0f);
	if (size < 48) return std::round(size * 2) / 2;
	const float step = size < 96 ? 4.0f : 16.0f;
	return std::ceil(size / step) * step;
}

float Atlas::PassingSize(float size) {
	return std::exp2(std::ceil(std::log2(std::clamp(size, 16.0f, 512.0f))));
}

const AtlasGlyph& Atlas::Glyph(FontFace face, uint32_t glyph, float size, float shift, float outline) {
	// Each value has its own bits, so glyph must stay below 2^20, face below 16 and shift between
	// 0 and 3.75. Sizes that round to the same half share a picture.
	const uint64_t key = uint64_t(glyph) | uint64_t(face) << 20 | uint64_t(std::lround(size * 2)) << 24 |
						 uint64_t(std::lround(shift * 4)) << 36 | uint64_t(std::lround(outline * 4)) << 40;
	if (const auto it = glyphs_.find(key); it != glyphs_.end()) return it->second;

	GlyphPicture picture = Fonts::Get().Draw(face, glyph, size, shift, outline);
	AtlasGlyph entry;
	entry.corner = picture.corner;
	// A glyph without a picture is kept too, so it isn't drawn again.
	if (picture.width > 0 && picture.height > 0) {
		glm::ivec2 place;
		if (!FindRoom(picture.width + Gap, picture.height + Gap, place)) {
			StartAnew();
			FindRoom(picture.width + Gap, picture.height + Gap, place);
		}
		Image part(picture.width, picture.height);
		std::copy(picture.bytes.begin(), picture.bytes.end(), part.Bytes().begin());
		texture_->Change(place.x, place.y, part);
		entry.from = place;
		entry.to = place + glm::ivec2(picture.width, picture.height);
	}
	return glyphs_.emplace(key, entry).first->second;
}

bool Atlas::FindRoom(int width, int height, glm::ivec2& place) {
	for (;;) {
		const glm::ivec2 size = Size();
		Shelf* best = nullptr;
		int bottom = Gap;
		for (Shelf& shelf : shelves_) {
			bottom = shelf.top + shelf.height;
			if (shelf.height >= height && shelf.used + width <= size.x && (!best || shelf.height < best->height))
				best = &shelf;
		}
		// For a height of 20, a shelf over 29 is wasteful; it is still used when no new one fits.
		const bool wasteful = best && best->height > height + 4 + height / 4;
		if ((!best || wasteful) && bottom + height <= size.y && Gap + width <= size.x) {
			best = &shelves_.emplace_back(Shelf{bottom, height, Gap});
		}
		if (best) {
			place = {best->used, best->top};
			best->used += width;
			return true;
		}
		if (std::min(size.x, size.y) >= LargestSize) return false;
		// In one direction at a time: what is too large takes long to make and to send.
		Image larger = size.y > size.x ? Image(size.x * 2, size.y) : Image(size.x, size.y * 2);
		// Copied row by row, as the width may have doubled, and before Replace puts the larger
		// picture in place of this one.
		const auto old = texture_->Picture().Bytes();
		for (int y = 0; y < size.y; ++y) {
			const auto row =
				old.subspan(static_cast<std::size_t>(y * size.x) * 4, static_cast<std::size_t>(size.x) * 4);
			std::copy(row.begin(), row.end(), larger.Bytes().begin() + y * larger.Width() * 4);
		}
		texture_->Replace(std::move(larger));
	}
}

}  // namespace engine
