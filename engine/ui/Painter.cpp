/*
 * Turns shapes, glyphs and pictures into quads in screen pixels and appends them to a list. Add
 * copies transform, opacity, grey and clip out of `frame`, so these must be set before drawing,
 * and later changes don't touch quads already in the list. The Draw methods then write into the
 * new quad what sets it apart: border, softness, sweep or texture part. Stretches record which
 * picture a run of quads needs.
 */
#include "engine/ui/Painter.h"

#include "engine/render/Sprite.h"

namespace engine {

namespace {

uint32_t Packed(Colour colour, float opacity, float grey) {
	if (grey > 0) {
		// Pale, so that white signs on it stay whiter than their ground.
		const float light = 0.35f + 0.65f * (0.3f * colour.r + 0.59f * colour.g + 0.11f * colour.b);
		colour = Mix(colour, Colour{light, light, light, colour.a}, grey);
	}
	// Rounds to the nearest step: alpha 1 at opacity 0.5 gives 127.5 + 0.5, so 128. Red ends up in
	// the lowest byte, alpha in the highest.
	const auto byte = [](float v) { return static_cast<uint32_t>(std::clamp(v, 0.0f, 1.0f) * 255 + 0.5f); };
	return byte(colour.r) | byte(colour.g) << 8 | byte(colour.b) << 16 | byte(colour.a * opacity) << 24;
}

// Fixed point, so 2.5 pixels become 20. Negative lengths become 0, and lengths from about 8192
// pixels on stay at the largest value.
uint16_t Eighths(float pixels) {
	return static_cast<uint16_t>(std::clamp(pixels * 8, 0.0f, 65535.0f));
}

Colour Times(const Colour& a, const Colour& b) {
	return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

}  // namespace

// Shapes and glyphs read only the atlas, so a stretch without a picture of its own joins any other.
void QuadList::Append(const QuadList& other) {
	// Ends in the other list count from its own first quad, so they move up by what is already
	// here.
	const auto before = static_cast<uint32_t>(quads.size());
	quads.insert(quads.end(), other.quads.begin(), other.quads.end());
	// Appended to an empty list, stretches without a picture up to 3, with A up to 5 and with B up
	// to 9 become A up to 5 and B up to 9.
	for (const Stretch& stretch : other.stretches) {
		if (stretches.empty() ||
			(stretches.back().picture && stretch.picture && stretches.back().picture != stretch.picture)) {
			stretches.push_back({stretch.picture, 0});
		}
		if (stretch.picture) stretches.back().picture = stretch.picture;
		stretches.back().end = before + stretch.end;
	}
}

float Painter::Scale() const {
	// Taken from the upward axis, which the mirroring in DrawIcon leaves alone.
	return glm::length(frame.toScreen[1]);
}

// The reference holds only until the next Add, which may move the quads in memory.
Quad& Painter::Add(const Box& box, const Fill& fill, const Radii& radii, Quad::Source source) {
	const float scale = Scale();
	const glm::vec2 half = box.Size() * 0.5f;
	Quad quad;
	quad.middle = ToScreen(box.Middle());
	quad.right = frame.toScreen[0] * half.x;
	quad.up = frame.toScreen[1] * half.y;
	for (std::size_t i = 0; i < 4; ++i) {
		quad.colours[i] = Packed(fill.colours[i], frame.opacity, frame.grey);
		// No radius exceeds half the shorter side: 99 on a box of 40 by 20 becomes 10, which gives
		// round ends.
		quad.radii[i] = Eighths(std::min({radii[i], half.x, half.y}) * scale);
	}
	quad.part = {};
	quad.clip = {
		static_cast<int16_t>(std::lround(frame.clip.from.x)), static_cast<int16_t>(std::lround(frame.clip.from.y)),
		static_cast<int16_t>(std::lround(frame.clip.to.x)), static_cast<int16_t>(std::lround(frame.clip.to.y))};
	// No border, no softness and a full turn; callers change these afterwards through the returned
	// quad.
	quad.edge = {0, 0, Eighths(frame.clipRadius), 65535};
	quad.kind = {source, 0, 0, 0};

	auto& [quads, stretches] = *list_;
	if (stretches.empty()) stretches.push_back({nullptr, 0});
	quads.push_back(quad);
	stretches.back().end = static_cast<uint32_t>(quads.size());
	return quads.back();
}

// Shadow, rim, face and border are added in this order, since later quads cover earlier ones.
void Painter::DrawShape(const Box& box, const ShapeStyle& style, const Colour& tint, float pressed) {
	const Radii radii = style.radii.value_or(Radii{style.radius, style.radius, style.radius, style.radius});
	if (style.shadow) {
		const ShapeShadow& shadow = *style.shadow;
		const Box under{box.from + shadow.offset, box.to + shadow.offset};
		DrawShadow(under, shadow.colour.WithAlpha(shadow.colour.a * tint.a), shadow.blur, radii[0]);
	}
	Box face = box;
	if (style.depth > 0) {
		// A round key has a round face.
		const glm::vec2 size = box.Size();
		// The face loses `depth` in height, so a round one loses as much in width: 50 by 50 with
		// depth 8 gives 42 by 42.
		if (std::abs(size.x - size.y) < 1 && radii[0] >= size.x / 2) {
			face.from.x += style.depth / 2;
			face.to.x -= style.depth / 2;
		}
		const Colour rim = style.rim.value_or(Mix(style.fillBelow.value_or(style.fill), Colour{0, 0, 0, 1}, 0.25f));
		// With a height of 50 and depth 8, the rim spans 0 to 50 and the face 8 to 50 at rest.
		// Fully pressed, both span 0 to 42, so the face sinks by 8 and hides the rim.
		const Box edge{{face.from.x, box.from.y}, {face.to.x, box.to.y - style.depth * pressed}};
		Add(edge, Times(rim, tint), radii);
		face.from.y += style.depth * (1 - pressed);
		face.to.y -= style.depth * pressed;
	}
	if (style.fill.a > 0 || style.fillBelow) {
		Add(face, {Times(style.fill, tint), Times(style.fillBelow.value_or(style.fill), tint)}, radii);
	}
	if (style.border && style.border->width > 0) {
		Add(face, Times(style.border->colour, tint), radii).edge[0] = Eighths(style.border->width * Scale());
	}
}

void Painter::DrawBox(const Box& box, const Fill& fill, float radius) {
	Add(box, fill, {radius, radius, radius, radius});
}

void Painter::DrawRing(const Box& box, const Colour& colour, float width, float radius) {
	Add(box, colour, {radius, radius, radius, radius}).edge[0] = Eighths(width * Scale());
}

void Painter::DrawPie(const Box& box, const Colour& colour, float radius, float part, float ringWidth) {
	Quad& quad = Add(box, colour, {radius, radius, radius, radius});
	quad.edge[0] = Eighths(ringWidth * Scale());
	quad.edge[3] = static_cast<uint16_t>(std::clamp(part, 0.0f, 1.0f) * 65535);
}

void Painter::DrawShadow(const Box& box, const Colour& colour, float blur, float radius) {
	const float half = std::min(box.Size().x, box.Size().y) * 0.5f;
	// Capped before the blur is added, so that the blur still rounds a shadow with small corners;
	// Add caps the sum again.
	radius = std::min(radius, half) + blur * 0.5f;
	Add(box, colour, {radius, radius, radius, radius}).edge[1] = Eighths(blur * Scale());
}

void Painter::DrawGlyph(FontFace face, uint32_t glyph, const glm::vec2& place, float size, const Colour& colour,
						float outline) {
	const float pixels = size * Scale();
	if (pixels < 2 || colour.a * frame.opacity <= 0) return;
	const float kept = frame.grows ? Atlas::PassingSize(pixels) : Atlas::KeptSize(pixels);
	const bool upright =
		frame.toScreen[0].y == 0 && frame.toScreen[1].x == 0 && frame.toScreen[0].x > 0 && frame.toScreen[1].y > 0;
	// Only an upright glyph of nearly the kept size is copied pixel for pixel. Others are scaled
	// and turned by the transform, without snapping to pixels.
	const bool exact = upright && std::abs(kept - pixels) < 0.3f;

	// Small letters stand at quarters of a pixel, so that the gaps between them stay even.
	glm::vec2 at = ToScreen(place);
	float shift = 0;
	if (exact) {
		at.y = std::round(at.y);
		// 10.3 becomes 10.25: place 10 and shift 0.25 for small letters, just 10 for large ones
		// and emoji. 10.9 becomes 11 with no shift.
		const float quarters = std::floor(at.x * 4 + 0.5f) / 4;
		at.x = std::floor(quarters);
		if (kept < 40 && face != FontFace::Emoji)
			shift = quarters - at.x;
		else
			at.x = std::round(quarters);
	}
	// A growing glyph is scaled from `kept` to `pixels` when drawn, so its outline is first scaled
	// the other way.
	const float line = outline * Scale() * (frame.grows ? kept / pixels : 1);
	const AtlasGlyph& drawn = Atlas::Get().Glyph(face, glyph, kept, shift, std::round(line * 4) / 4);
	if (drawn.IsEmpty()) return;

	const glm::vec2 extent(drawn.to - drawn.from);
	// From the glyph's upper left corner to its middle; y points up here, hence the minus.
	const glm::vec2 offset = glm::vec2(drawn.corner) + glm::vec2(extent.x, -extent.y) * 0.5f;
	const float units = size / kept;  // one pixel of the atlas in units here
	const glm::vec2 x = exact ? glm::vec2(1, 0) : frame.toScreen[0] * units;
	const glm::vec2 y = exact ? glm::vec2(0, 1) : frame.toScreen[1] * units;

	// The empty box gives the quad no extent. Add supplies colour, clip and stretch, and the
	// geometry follows below.
	Quad& quad = Add({}, colour, {}, Quad::Glyph);
	quad.middle = at + x * offset.x + y * offset.y;
	quad.right = x * extent.x * 0.5f;
	quad.up = y * extent.y * 0.5f;
	quad.part = {drawn.from.x, drawn.from.y, drawn.to.x, drawn.to.y};
}

void Painter::DrawIcon(uint32_t glyph, const Box& box, const Colour& colour, bool mirrored) {
	const float size = std::min(box.Size().x, box.Size().y);
	const glm::mat3x2 before = frame.toScreen;
	if (mirrored) {
		// Sends x to twice the middle minus x: with the middle at 50, 30 lands at 70. This has to
		// come before the axis is turned round, as ToScreen still needs the old one. The shift is
		// taken off because ToScreen will add it again.
		frame.toScreen[2] = ToScreen({2 * box.Middle().x, 0}) - frame.shift;
		frame.toScreen[0] = -frame.toScreen[0];
	}
	// The icon font's glyphs fill a square that reaches an eighth of its height below the line.
	DrawGlyph(FontFace::Icons, glyph, box.Middle() - glm::vec2(0.5f, 0.375f) * size, size, colour);
	frame.toScreen = before;
}

void Painter::DrawPicture(const Sprite& sprite, const Box& box, const Colour& tint, float radius) {
	if (!sprite.texture) return;
	auto& [quads, stretches] = *list_;
	// The stretch must be settled before Add, which puts its quad into the last one. A last
	// stretch without a picture is taken over.
	if (stretches.empty() || (stretches.back().picture && stretches.back().picture != sprite.texture)) {
		stretches.push_back({sprite.texture, static_cast<uint32_t>(quads.size())});
	}
	stretches.back().picture = sprite.texture;
	const auto part = [](float v) { return static_cast<uint16_t>(std::clamp(v, 0.0f, 1.0f) * 65535 + 0.5f); };
	Add(box, tint, {radius, radius, radius, radius}, Quad::Picture).part = {part(sprite.from.x), part(sprite.from.y),
																			part(sprite.to.x), part(sprite.to.y)};
}

}  // namespace engine
