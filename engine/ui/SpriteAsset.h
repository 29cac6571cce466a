#pragma once

#include "engine/content/Content.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Drawing.h"

namespace engine {

// "money.sprite.json" tells a drawing (see Drawing.h) or a Portrait; its address is "money".
// {"use": "money"} gives the same picture another address.
template <>
struct AssetKind<Sprite> {
	static constexpr const char* Name = "sprite";
	static void Read(const Json& json, Sprite& sprite);
};

// In the middle of a box, with its own proportions.
void PaintSpriteIn(Painter& painter, const Sprite& sprite, const Box& box, const Colour& tint, bool mirrored = false);

}  // namespace engine
