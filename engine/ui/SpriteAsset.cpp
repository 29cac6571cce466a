/*
 * Reads a sprite from JSON as a drawn portrait, another sprite's picture or a drawing of layers,
 * tried in that order, and paints it centred in a box. A drawing paints itself; other sprites are
 * fitted here.
 */
#include "engine/ui/SpriteAsset.h"

#include "engine/render/Portrait.h"
#include "engine/text/Fonts.h"
#include "engine/ui/Painter.h"

namespace engine {

REGISTER_ASSET(Sprite);

void AssetKind<Sprite>::Read(const Json& json, Sprite& sprite) {
	if (json.contains("portrait")) {
		Portrait portrait;
		ReadJson(json.at("portrait"), portrait, {.strict = true});
		// The function holds its own copy of the portrait, as the local one ends with this call.
		sprite.texture = std::make_shared<Texture>(glm::ivec2(portrait.size), [portrait] { return portrait.Draw(); });
		return;
	}
	if (json.contains("use")) return void(sprite = Content::Load<Sprite>(json["use"].get_ref<const std::string&>()));
	auto drawing = std::make_shared<Drawing>();
	// A drawing of one layer needs no list.
	if (json.contains("layers"))
		ReadJson(json, *drawing, {.strict = true});
	else
		ReadJson(json, drawing->layers.emplace_back(), {.strict = true});
	for (const DrawingLayer& layer : drawing->layers) {
		// An empty glyph means the layer has none; an unknown name fails while reading, before the
		// sprite gets the drawing.
		if (!layer.glyph.empty() && Fonts::Get().IconGlyph(layer.glyph) == 0) {
			throw JsonError("the icon font has no \"" + layer.glyph + "\"");
		}
	}
	sprite.drawing = std::move(drawing);
}

void PaintSpriteIn(Painter& painter, const Sprite& sprite, const Box& box, const Colour& tint, bool mirrored) {
	if (sprite.drawing) return sprite.drawing->Paint(painter, box, tint, mirrored);
	const glm::vec2 size = sprite.Size();
	if (size.x <= 0 || size.y <= 0) return;
	// The smaller ratio makes the whole picture fit: 200 by 100 in a box of 100 by 100 becomes 100
	// by 50.
	const glm::vec2 half = size * std::min(box.Size().x / size.x, box.Size().y / size.y) * 0.5f;
	painter.DrawPicture(sprite, {box.Middle() - half, box.Middle() + half}, tint);
}

}  // namespace engine
