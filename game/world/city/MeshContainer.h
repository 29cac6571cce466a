#pragma once

#include "engine/base/Colour.h"
#include "engine/content/Content.h"
#include "engine/content/Template.h"
#include "engine/model/Model.h"
#include "game/core/ObjectContainer.h"

namespace game {

// A shape of the city under the name that the plan gives it; the same model may stand there in several colours.
struct CityMesh {
	std::string name;
	engine::Asset<engine::Model> model;
	engine::Colour tint;
};
BOOST_DESCRIBE_STRUCT(CityMesh, (), (name, model, tint))

// What one sees in a house that makes way for the player. Houses of one shape take these in turn.
struct HouseRooms {
	engine::Asset<engine::Model> house;
	std::vector<engine::Asset<engine::Model>> rooms;
};
BOOST_DESCRIBE_STRUCT(HouseRooms, (), (house, rooms))

struct MeshContainer : ObjectContainer<CityMesh> {
	BOOST_DESCRIBE_CLASS(MeshContainer, (ObjectContainer<CityMesh>), (), (), ())
};
struct RoomsContainer : ObjectContainer<HouseRooms> {
	BOOST_DESCRIBE_CLASS(RoomsContainer, (ObjectContainer<HouseRooms>), (), (), ())
};
struct PrefabContainer : ObjectContainer<engine::Asset<engine::Template>> {
	const engine::Template* Find(std::string_view name) const {
		const auto found = std::ranges::find_if(Items, [name](const auto& item) { return item->Name() == name; });
		return found == Items.end() ? nullptr : found->Get();
	}
	BOOST_DESCRIBE_CLASS(PrefabContainer, (ObjectContainer<engine::Asset<engine::Template>>), (), (), ())
};

}  // namespace game

template <>
struct engine::AssetKind<game::MeshContainer> : engine::RecordAsset<game::MeshContainer> {
	static constexpr const char* Name = "mesh-container";
};
template <>
struct engine::AssetKind<game::RoomsContainer> : engine::RecordAsset<game::RoomsContainer> {
	static constexpr const char* Name = "rooms-container";
};
template <>
struct engine::AssetKind<game::PrefabContainer> : engine::RecordAsset<game::PrefabContainer> {
	static constexpr const char* Name = "prefab-container";
};
