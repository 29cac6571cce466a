#pragma once

#include <vector>

#include "rules/Catalogue.h"

namespace game {

// What the catalogue's items look like in lists: each is a portrait of the thing itself, emotes of somebody showing
// them.
class ItemPictures {
public:
	// From now on "items/Cap" is a sprite, and so on for all that have a model or a clip. Authored ones stay.
	static void Provide(const std::vector<rules::CatalogItem>& catalogue);
};

}  // namespace game
