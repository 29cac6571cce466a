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

struct MeshContainer : ObjectContainer<CityMesh> {
	BOOST_DESCRIBE_CLASS(MeshContainer, (ObjectContainer<CityMesh>), (), (), ())
};
struct PrefabContainer : ObjectContainer<engine::Asset<engine::Template>> {
	BOOST_DESCRIBE_CLASS(PrefabContainer, (ObjectContainer<engine::Asset<engine::Template>>), (), (), ())
};

}  // namespace game

template <>
struct engine::AssetKind<game::MeshContainer> : engine::RecordAsset<game::MeshContainer> {
	static constexpr const char* Name = "mesh-container";
};
template <>
struct engine::AssetKind<game::PrefabContainer> : engine::RecordAsset<game::PrefabContainer> {
	static constexpr const char* Name = "prefab-container";
};
