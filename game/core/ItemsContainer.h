#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"

namespace game {

struct Item {
	std::string id;
	engine::Asset<engine::Template> item;
	BOOST_DESCRIBE_CLASS(Item, (), (id, item), (), ())
};

// An authored table of templates by name.
struct ItemsContainer {
	std::vector<Item> items;

	// The first with this id; null, and a line in the log, when there is none.
	const engine::Template* GetItem(std::string_view id) const;
	BOOST_DESCRIBE_CLASS(ItemsContainer, (), (items), (), ())
};

}  // namespace game

template <>
struct engine::AssetKind<game::ItemsContainer> : engine::RecordAsset<game::ItemsContainer> {
	static constexpr const char* Name = "items";
};
