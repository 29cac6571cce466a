/*
 * Pairs kinds of signs with their sprites in a list that is loaded as an asset. GetSprite searches
 * from the front, so of two entries for the same kind the first one wins.
 */
#pragma once

#include <vector>

#include "engine/ui/SpriteAsset.h"
#include "game/core/kinds/InteractableSprite.h"

namespace game {

struct IconSpritesData {
	InteractableSprite spritesType = InteractableSprite::None;
	engine::Asset<engine::Sprite> sprite;
};
// A field has to be listed here to be seen by code that goes through the description.
BOOST_DESCRIBE_STRUCT(IconSpritesData, (), (spritesType, sprite))

// The pictures of the signs.
struct InteractableSpritesData {
	std::vector<IconSpritesData> iconSprites;

	// Empty for a sign without a picture.
	const engine::Sprite* GetSprite(InteractableSprite kind) const {
		for (const IconSpritesData& icon : iconSprites) {
			if (icon.spritesType == kind) return icon.sprite.Get();
		}
		return nullptr;
	}
};
BOOST_DESCRIBE_STRUCT(InteractableSpritesData, (), (iconSprites))

}  // namespace game

template <>
struct engine::AssetKind<game::InteractableSpritesData> : engine::RecordAsset<game::InteractableSpritesData> {
	static constexpr auto Name = "signs";
};
