/*
 * Holds two authored lists, whole outfits and single hair colours, each an asset kind of its own
 * with a random pick.
 */
#pragma once

#include <vector>

#include "engine/base/Colour.h"
#include "engine/content/Content.h"

namespace game {

// Colours that go together.
struct NpcOutfitColorData {
	engine::Colour hairColor;
	engine::Colour skinColor;
	engine::Colour pantsColor;
	engine::Colour topColor;
	engine::Colour shoesColor;
};
// A colour added to the struct must be named here too, or code that walks the description misses
// it.
BOOST_DESCRIBE_STRUCT(NpcOutfitColorData, (), (hairColor, skinColor, pantsColor, topColor, shoesColor))

// What the people of the city wear together.
struct NpcOutFitColors {
	std::vector<NpcOutfitColorData> npcOutfits;
	// Needs at least one outfit, as a reference has to refer to something.
	const NpcOutfitColorData& FetchRandomOutfit() const;
};
BOOST_DESCRIBE_STRUCT(NpcOutFitColors, (), (npcOutfits))

struct HairColors {
	std::vector<engine::Colour> colors;
	const engine::Colour& GetRandomColor() const;
};
BOOST_DESCRIBE_STRUCT(HairColors, (), (colors))

}  // namespace game

// Must be seen before the first use of this asset kind, hence in the header.
template <>
struct engine::AssetKind<game::NpcOutFitColors> : engine::RecordAsset<game::NpcOutFitColors> {
	static constexpr auto Name = "outfit-colours";
};
template <>
struct engine::AssetKind<game::HairColors> : engine::RecordAsset<game::HairColors> {
	static constexpr auto Name = "hair-colours";
};
