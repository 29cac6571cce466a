#pragma once

#include <map>
#include <vector>

#include "engine/content/TextAsset.h"
#include "engine/scene/Component.h"
#include "game/world/city/CityRecords.h"
#include "game/world/city/MeshContainer.h"

namespace engine {
class BoxCollider;
}

namespace game {

class ObjectDataCont;

// Builds the city from its plan: streets, buildings, and the things on the pavements, which can be built anew.
// When the scene begins it does so a little in each frame; Gen does it at once.
class CityGenerator : public engine::Component {
public:
	void Gen();
	bool IsBuilt() const { return isBuilt_; }

	// The things alone: taken away, then built from another plan.
	void DeleteProps();
	void SetPropsData(const engine::Asset<engine::TextAsset>& data) { PropsPointCloud = data; }
	void PropsGenFlow();

	// Moves what isn't a street out of "Streets".
	void Seperate();

protected:
	void Created() override;
	void Started() override;
	void Frame() override;

private:
	// Throw engine::JsonError, or std::runtime_error for numbers that lead nowhere.
	void Begin();
	bool BuildNext();  // one piece; false when all stand
	void MapMeshesAndIds();
	void GenerateBuildings();
	void GenerateCityPiece(std::size_t index);
	void GenerateProp(std::size_t index);
	void RenameBuildings();
	void AdoptParts();
	void LayGroundFloors();
	static void RaiseToRoof(engine::BoxCollider& box);
	void GeneratePoles();

	engine::Object& MakePiece(const BuildingPiece& piece, const CityMesh& mesh, engine::Object* parent);
	void Place(engine::Object& object, const BuildingPiece& piece, std::size_t index, const CityMesh* mesh);
	engine::Object* FindBuilding(int id) const;
	engine::Object* FindBuildingAt(const glm::vec3& place) const;
	engine::Object& FindPiece(int uid) const;

	engine::Asset<engine::TextAsset> buidlingData;
	engine::Asset<engine::TextAsset> compList;
	engine::Asset<engine::TextAsset> pointcloud;
	engine::Asset<engine::TextAsset> PropsPointCloud;
	engine::Asset<engine::TextAsset> wiresAndPoles;
	engine::Asset<MeshContainer> meshes;
	engine::Asset<PrefabContainer> props;
	engine::Asset<PrefabContainer> trees;
	engine::Asset<RoomsContainer> rooms;  // without it no house vanishes before the player

	engine::Ref<engine::Object> parent;  // "Map"
	engine::Ref<engine::Object> _propsParent;
	engine::Ref<engine::Object> _streetParent;
	engine::Ref<engine::Object> _sidewalkParent;
	std::vector<BuildingPiece> buildingData;
	std::vector<BuildingPiece> PropData;
	std::map<int, const CityMesh*> meshesDict;
	std::map<int, const engine::Template*> propDic;
	std::vector<engine::Ref<engine::Object>> buidlings;
	std::vector<engine::Ref<ObjectDataCont>> smallObjects;  // in the order of their creation
	bool GeneratedProps = false;

	std::size_t next_ = 0;  // of all pieces, then of all props
	bool isBuilding_ = false;
	bool isBuilt_ = false;

	BOOST_DESCRIBE_CLASS(CityGenerator, (engine::Component), (), (),
						 (buidlingData, compList, pointcloud, PropsPointCloud, wiresAndPoles, meshes, props, trees,
						  rooms))
};

}  // namespace game
