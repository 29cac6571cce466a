#pragma once

#include <map>

#include "engine/content/TextAsset.h"
#include "engine/scene/Component.h"
#include "game/world/city/CityRecords.h"
#include "game/world/city/MeshContainer.h"

namespace game {

// Lays out the things of a plan without a city: those alone that have a template. For authors of scenes.
class PropsGenerator : public engine::Component {
public:
	// Throws as CityGenerator does, but passes over what has no template.
	void PropsGenFlow();

private:
	void MapTemplates();
	void Generate(const BuildingPiece& piece);

	engine::Ref<engine::Object> _propsParent;
	std::map<int, const engine::Template*> propDic;
	engine::Asset<engine::TextAsset> PropsPointCloud;
	engine::Asset<engine::TextAsset> compList;
	engine::Asset<PrefabContainer> props;
	engine::Asset<PrefabContainer> trees;
	BOOST_DESCRIBE_CLASS(PropsGenerator, (engine::Component), (PropsGenFlow), (),
						 (PropsPointCloud, compList, props, trees))
};

}  // namespace game
