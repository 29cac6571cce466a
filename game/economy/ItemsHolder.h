#pragma once

#include <vector>

#include "game/core/kinds/Equipment.h"

namespace game {

// What the tools shop can sell, in the order of its shelf: "Tools.tools.json".
struct ItemsHolder {
	std::vector<Equipment> equipments;

	const Equipment* Find(Equipments kind) const {
		const auto found = std::ranges::find(equipments, kind, &Equipment::equipment);
		return found == equipments.end() ? nullptr : &*found;
	}
};
BOOST_DESCRIBE_STRUCT(ItemsHolder, (), (equipments))

}  // namespace game

template <>
struct engine::AssetKind<game::ItemsHolder> : engine::RecordAsset<game::ItemsHolder> {
	static constexpr auto Name = "tools";
};
