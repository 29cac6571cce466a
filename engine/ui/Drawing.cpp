/*
 * Paints a drawing as layers laid over each other in order. For each copy of a layer, Paint moves
 * and turns the painter's own transform until the layer's middle is the origin, and PaintLayer
 * draws round that origin. The transform is put back after each copy, so none inherits the turns
 * of the one before.
 */
#include "engine/ui/Drawing.h"

#include "engine/text/TextLayout.h"
#include "engine/ui/Painter.h"

namespace engine {

namespace {

Colour Tinted(const Colour& a, const Colour& b) {
	return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

void PaintGlyph(Painter& painter, const DrawingLayer& layer, uint32_t glyph, const Box& box, const Colour& tint) {
	const float size = box.Size().y;
	const glm::vec2 place = box.Middle() - glm::vec2(0.5f, 0.375f) * size;
	// Painted first, so that the glyph itself lies on top.
	if (layer.outline > 0) {
		painter.DrawGlyph(FontFace::Icons, glyph, place, size, Tinted(layer.outlineColour, tint), layer.outline * size);
	}
	painter.DrawGlyph(FontFace::Icons, glyph, place, size, Tinted(layer.colour, tint));
}

// Each text is shaped once, at size 1, and kept. References into an unordered_map survive later
// insertions, so the result stays valid.
const TextLayout& Shaped(const std::string& letters) {
	static std::unordered_map<std::string, TextLayout> layouts;
	const auto it = layouts.find(letters);
	return it != layouts.end() ? it->second
							   : layouts.emplace(letters, TextLayout(Unmarked(letters), true)).first->second;
}

void PaintLetters(Painter& painter, const DrawingLayer& layer, const Box& box, const Colour& tint) {
	const TextLayout& layout = Shaped(layer.letters);
	const float size = box.Size().y;
	const glm::vec2 start = box.Middle() - glm::vec2(layout.Size().x, TextLayout::CapHeight) * 0.5f * size;
	for (const TextLayout::Glyph& glyph : layout.Glyphs()) {
		painter.DrawGlyph(glyph.face, glyph.id, start + glyph.place * size, size, Tinted(layer.colour, tint));
	}
}

void Turn(glm::mat3x2& to, float degrees) {
	if (degrees == 0) return;
	const float angle = glm::radians(-degrees);
	// Kept aside because the next line still needs the old to[0]. For 90 degrees the x axis ends
	// up where -y was: clockwise, with y upwards.
	const glm::vec2 x = to[0] * std::cos(angle) + to[1] * std::sin(angle);
	to[1] = to[1] * std::cos(angle) - to[0] * std::sin(angle);
	to[0] = x;
}

void PaintLayer(Painter& painter, const DrawingLayer& layer, float size, const Colour& tint) {
	// With size 100, layer.size 0.5 and width 2 the place is 100 by 50; a disc then gets radius
	// 25, the default radius 12.5.
	const glm::vec2 half = glm::vec2(layer.width, 1) * layer.size * size * 0.5f;
	const Box place{-half, half};
	const Colour colour = Tinted(layer.colour, tint);
	const float radius = layer.disc ? half.y : layer.radius * half.y * 2;
	if (!layer.glyph.empty()) return PaintGlyph(painter, layer, Fonts::Get().IconGlyph(layer.glyph), place, tint);
	if (!layer.letters.empty()) return PaintLetters(painter, layer, place, tint);
	if (layer.line > 0) return painter.DrawRing(place, colour, layer.line * size, radius);
	if (layer.soft > 0) return painter.DrawShadow(place, colour, layer.soft * size, radius);
	painter.DrawBox(place, {colour, Tinted(layer.below.value_or(layer.colour), tint)}, radius);
}

}  // namespace

void Drawing::Paint(Painter& painter, const Box& box, const Colour& tint, bool mirrored) const {
	const float size = std::min(box.Size().x, box.Size().y);
	const glm::mat3x2 before = painter.frame.toScreen;
	glm::mat3x2& to = painter.frame.toScreen;
	for (const DrawingLayer& layer : layers) {
		for (int i = 0; i < layer.around; ++i) {
			to[2] = painter.ToScreen(box.Middle()) - painter.frame.shift;
			// Flipped before any turn, so that copies, offset and turn are all mirrored with it.
			if (mirrored && turnsRound) to[0] = -to[0];
			// Turned before the offset is applied, so the copies stand in a ring: four of them at
			// 0, 90, 180 and 270 degrees.
			Turn(to, 360 * static_cast<float>(i) / static_cast<float>(layer.around));
			to[2] = painter.ToScreen(layer.at * size) - painter.frame.shift;
			Turn(to, layer.turn);
			PaintLayer(painter, layer, size, tint);
			to = before;
		}
	}
}

}  // namespace engine
