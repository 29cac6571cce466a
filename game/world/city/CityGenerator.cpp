/*
 * Builds the city from text assets: houses with their boxes, pieces placed from a point cloud,
 * then props and finishing steps. Begin reads everything and lays the ground at once; Frame then
 * calls BuildNext for a limited number of entries, while Gen runs it to the end in one go. Pieces
 * find their mesh through meshesDict and their house through FindBuilding, so both must be filled
 * first. The finishing steps work on the houses and on smallObjects, and only after them does
 * IsBuilt let others go on.
 */
#include "game/world/city/CityGenerator.h"

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/navigation/NavArea.h"
#include "engine/navigation/NavRegion.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Layers.h"
#include "engine/scene/World.h"
#include "game/core/ConstStrings.h"
#include "game/world/ElectricPole.h"
#include "game/world/city/ObjectDataCont.h"
#include "game/world/occlusion/GroundFloor.h"
#include "game/world/occlusion/HideBuildingOnDither.h"

namespace game {
namespace {

REGISTER_ASSET(MeshContainer);
REGISTER_ASSET(RoomsContainer);
REGISTER_ASSET(PrefabContainer);
REGISTER_COMPONENT(CityGenerator);

// What a piece becomes by the layer that the planning tool gave it. An empty scene layer leaves the piece's own.
struct LayerRule {
	std::string_view layer;
	std::string_view sceneLayer;
	// Empty leaves the piece's tag alone.
	std::string_view tag;
	// Also decides that the piece is laid in Begin, ahead of the others.
	bool collides = false;
	// Gives a name by index and, together with collides, a thick box under the mesh.
	bool isStreet = false;
};
// The last rule must stay last: RuleOf falls back on it by position.
constexpr LayerRule Rules[] = {
	{"Building", "Default", ""},
	{"Building_Prop", "Default", ""},
	{"Ground", "Default", "", true},
	{"Street_Furniture", "Default", ""},
	{"Alleyway_Furniture", "Default", ""},
	{"Alleyway Rim", "Default", ""},
	{"Foliage", "Default", ""},
	{"Alleyway Dirt", "", "Ground"},
	{"Function", "", "Ground", true},
	{"Street", "Road", "Ground", true, true},
	{"Sidewalk", "Road", "Ground", true, true},
	{"Alleyway Floor", "", "Ground"},
	{"Trees", "", ""},
	{"", "Default", ""},  // any other
};

// An unlisted layer, say "Bench", gets the last rule and so the scene layer Default.
const LayerRule& RuleOf(std::string_view layer) {
	const auto found =
		std::find_if(std::begin(Rules), std::end(Rules), [&](const LayerRule& r) { return r.layer == layer; });
	return found == std::end(Rules) ? Rules[std::size(Rules) - 1] : *found;
}

bool IsGround(const BuildingPiece& piece) {
	return RuleOf(piece.Layer).collides;
}

// A mesh is as thin as paper: what is trodden or driven into it would come out below and fall for ever.
void AddFoundation(engine::Object& ground, const engine::Model& model) {
	constexpr float depth = 4;        // metres
	constexpr float beneath = 0.05f;  // metres; the mesh is what one stands on
	const engine::Bounds& bounds = model.mesh.Box();
	auto& box = ground.Add<engine::BoxCollider>();
	box.SetSize({bounds.Size().x, depth, bounds.Size().z});
	// With the mesh's top at 0 the centre is at -2.05, so the box reaches from -4.05 to -0.05 and
	// its top never covers the mesh.
	box.SetCentre({bounds.Centre().x, bounds.high.y - beneath - depth / 2, bounds.Centre().z});
}

engine::Object& Make(std::string name, engine::Object* parent = nullptr) {
	return engine::World::Current().Create(std::move(name), parent);
}

}  // namespace

// Obstacles stop people and cars. What somebody throws flies over them.
void CityGenerator::Created() {
	using Names = ConstStrings::LayerStrings;
	engine::PhysicsWorld::Current().SetLayersMeet(engine::Layers::Number(Names::OBSTACLE),
												  engine::Layers::Number(Names::PICKABLE), false);
}

void CityGenerator::Started() {
	Begin();
}

void CityGenerator::Frame() {
	if (!isBuilding_) return;
	// Counted and not timed, so that the same seed gives the same city life on every machine.
	constexpr int pieces = 25;
	// Ground entries that Begin has already laid use up a turn too. A city of 1000 entries takes
	// 40 frames, and the finishing steps come in the one after.
	for (int i = 0; i < pieces && BuildNext(); ++i) {
	}
}

void CityGenerator::Gen() {
	Begin();
	while (BuildNext()) {
	}
}

void CityGenerator::Begin() {
	parent = &Make("Map");
	_streetParent = &Make("Streets", parent);
	_sidewalkParent = &Make("Sidewalk", parent);
	_propsParent = &Make("Props");
	smallObjects.clear();
	// The lookup tables and the houses come before any piece: a piece without its mesh is skipped,
	// and one without its house gets no parent.
	MapMeshesAndIds();
	GenerateBuildings();
	buildingData = ParsePointCloud(pointcloud->text);
	PropData = ParsePointCloud(PropsPointCloud->text);
	next_ = 0;
	isBuilding_ = true;
	isBuilt_ = false;
	// All that lies about in the scene already needs something to lie on.
	for (std::size_t i = 0; i < buildingData.size(); ++i) {
		if (IsGround(buildingData[i])) GenerateCityPiece(i);
	}
}

// Handles one entry per call, with next_ running through both lists. With 100 city pieces and 40
// props, index 120 is prop 20, and index 140 does the finishing steps and returns false.
bool CityGenerator::BuildNext() {
	const std::size_t index = next_++;
	if (index < buildingData.size()) {
		// Begin has laid the ground already; a second copy would lie in the first.
		if (!IsGround(buildingData[index])) GenerateCityPiece(index);
		return true;
	}
	if (index - buildingData.size() < PropData.size()) return GenerateProp(index - buildingData.size()), true;
	GeneratedProps = !PropData.empty();
	// Parts are adopted first, so that the next step treats their renderers as the house's own and
	// counts their height for the roof.
	AdoptParts();
	LayGroundFloors();
	// Must follow all calls of FindBuilding, which looks for the bare number as the name.
	RenameBuildings();
	// Poles and wires are looked up among finished pieces, so both lists must be done.
	GeneratePoles();
	isBuilding_ = false;
	isBuilt_ = true;
	// Surveys last, when all the ground and obstacles are in place.
	if (auto* region = Get<engine::NavRegion>()) region->Survey();
	return false;
}

// Joins each number to whatever bears its listed name: a plain mesh in meshesDict, a prop or tree
// template in propDic. A name found in none of them is left out silently.
void CityGenerator::MapMeshesAndIds() {
	meshesDict.clear();
	propDic.clear();
	for (const IdName& entry : engine::ParseJson<std::vector<IdName>>(compList->text)) {
		const int id = ParseId(entry.ID);
		const auto& all = meshes->Items;
		const auto mesh = std::find_if(all.begin(), all.end(), [&](const CityMesh& m) { return m.name == entry.Mesh; });
		// Points into the asset's own list, which mustn't change while the table is in use.
		if (mesh != all.end()) AddOnce(meshesDict, id, &*mesh);
		for (const auto* container : {props.Get(), trees.Get()}) {
			if (const engine::Template* item = container->Find(entry.Mesh)) AddOnce(propDic, id, item);
		}
	}
}

void CityGenerator::GenerateBuildings() {
	buidlings.clear();
	for (const Building& record : engine::ParseJson<std::vector<Building>>(buidlingData->text)) {
		const glm::vec3 place(record.Pos_X, record.Pos_Y, record.Pos_Z);
		// Several records may share a number: the first makes the house, and each one adds a box
		// to it.
		engine::Object* building = FindBuilding(record.ID);
		if (!building) {
			building = &Make(std::to_string(record.ID), parent);
			// A layer number below zero becomes layer 0.
			building->SetLayer(std::max(engine::Layers::Number("Buildings"), 0));
			building->SetPosition(place);
			buidlings.emplace_back(building);
		}
		auto& box = building->Add<engine::BoxCollider>();
		box.SetSize({record.Size_X, record.Size_Y, record.Size_Z});
		// Boxes are relative to the house. If the first record stands at (10, 0, 0) and the second
		// at (14, 0, 0), the second box has its centre at (4, 0, 0).
		box.SetCentre(place - building->Position());
	}
}

void CityGenerator::GenerateCityPiece(std::size_t index) {
	const BuildingPiece& piece = buildingData[index];
	const auto mesh = meshesDict.find(piece.ID);
	// A piece with an unknown mesh is passed over, whereas GenerateProp throws.
	if (mesh == meshesDict.end()) return;
	// Streets and sidewalks go by layer, whatever their group says; the rest go to their house, or
	// to the map if they have none.
	engine::Object* above = piece.Layer == "Street"                      ? _streetParent.Get()
							: piece.Layer == "Sidewalk"                  ? _sidewalkParent.Get()
							: piece.GroupID == BuildingPiece::NoBuilding ? parent.Get()
																		 : FindBuilding(piece.GroupID);
	Place(MakePiece(piece, *mesh->second, above), piece, index, mesh->second);
}

void CityGenerator::GenerateProp(std::size_t index) {
	const BuildingPiece& piece = PropData[index];
	// A plain mesh wins over a template with the same number.
	if (const auto mesh = meshesDict.find(piece.ID); mesh != meshesDict.end()) {
		Place(MakePiece(piece, *mesh->second, _propsParent), piece, index, mesh->second);
		return;
	}
	const auto found = propDic.find(piece.ID);
	if (found == propDic.end()) throw std::runtime_error(fmt::format("nothing has the mesh number {}", piece.ID));
	engine::Object& object = found->second->Spawn(_propsParent);
	object.SetName(fmt::format("Piece_{}", piece.UID));
	// Place expects this component on the object, and MakePiece isn't there to add it.
	object.Add<ObjectDataCont>();
	// Without a mesh, Place adds neither collider nor navigation area, whatever the layer.
	Place(object, piece, index, nullptr);
}

engine::Object& CityGenerator::MakePiece(const BuildingPiece& piece, const CityMesh& mesh, engine::Object* above) {
	engine::Object& object = Make(fmt::format("Piece_{}", piece.UID), above);
	auto& data = object.Add<ObjectDataCont>();
	data.meshName = mesh.name;
	data.mesh = mesh.model.Get();
	auto& renderer = object.Add<engine::MeshRenderer>();
	renderer.SetModel(mesh.model);
	// White would change nothing, so only other tints get a value of their own.
	if (mesh.tint != engine::Colour::White()) renderer.values.Set("_BaseColor", mesh.tint);
	return object;
}

// The shared last step for both kinds of object. It needs an ObjectDataCont on the object and, if
// a mesh is given, a MeshRenderer.
void CityGenerator::Place(engine::Object& object, const BuildingPiece& piece, std::size_t index, const CityMesh* mesh) {
	auto& data = *object.Get<ObjectDataCont>();
	data.Take(piece);

	const LayerRule& rule = RuleOf(piece.Layer);
	if (!rule.sceneLayer.empty()) object.SetLayer(std::max(engine::Layers::Number(rule.sceneLayer), 0));
	if (!rule.tag.empty()) object.SetTag(std::string(rule.tag));
	// Replaces the name made from the UID by one made from the place in the list; FindPiece goes
	// by the UID in the data and isn't affected.
	if (rule.isStreet) object.SetName(fmt::format("Street_{}", index));
	if (rule.collides && mesh) {
		// The ground lies flat: it has no shadow worth drawing.
		object.Get<engine::MeshRenderer>()->SetShadows(engine::Shadows::None);
		// Sidewalks are walkable but no street, so a search that is masked to "Street", as in
		// Sea::Shore, passes them by.
		object.Add<engine::NavArea>().SetArea(piece.Layer == "Street" ? "Street" : "Walkable");
		object.Add<engine::MeshCollider>().SetModel(mesh->model);
		if (rule.isStreet) AddFoundation(object, *mesh->model);
	}
	// FindPiece searches this list, so a piece left out of it couldn't become a pole or a wire.
	smallObjects.emplace_back(&data);
}

void CityGenerator::RenameBuildings() {
	for (const auto& building : buidlings) building->SetName("Building_" + building->Name());
}

// What the scene has put on a house, such as its door, comes and goes with it.
void CityGenerator::AdoptParts() {
	for (const HideBuildingOnDither* part : engine::World::Current().FindAll<HideBuildingOnDither>(true)) {
		// A part that lies in no house's boxes keeps its parent.
		if (engine::Object* building = FindBuildingAt(part->Owner().Position())) part->Owner().SetParent(building);
	}
}

// While a house would hide the player it vanishes, and only this shows where it stands.
void CityGenerator::LayGroundFloors() {
	if (!rooms) return;
	const engine::Mesh empty;
	std::map<const engine::Model*, std::size_t> houses;  // of this shape, so far
	// Parts with the same shape and the same rooms share one cut mesh, so the costly step is done
	// once for each pair. The address of the empty mesh serves as the key for houses without
	// rooms.
	std::map<std::pair<const engine::Mesh*, const engine::Mesh*>, std::shared_ptr<const engine::Mesh>> cut;
	for (const auto& building : buidlings) {
		for (engine::MeshRenderer* part : building->GetAllInChildren<engine::MeshRenderer>(true)) {
			part->Owner().GetOrAdd<HideBuildingOnDither>();
			const engine::Mesh* shape = part->Shape();
			const auto* data = part->Get<ObjectDataCont>();
			if (!data || !shape) continue;
			const engine::Mesh* inside = &empty;
			for (const HouseRooms& kind : rooms->Items) {
				if (kind.house.Get() != data->mesh) continue;
				// Houses of one shape take the room sets in turn: with three sets, the fourth
				// house gets the first again. A listed house needs at least one set, or the
				// remainder would divide by zero.
				inside = &kind.rooms[houses[data->mesh]++ % kind.rooms.size()]->mesh;
			}
			auto& mesh = cut[{shape, inside}];
			if (!mesh) mesh = GroundFloor::Of(*shape, *inside);
			auto& renderer = Make("Ground floor", &part->Owner()).Add<engine::MeshRenderer>();
			renderer.SetMesh(mesh);
			// Starts out hidden, since the whole house is on view at first.
			renderer.SetEnabled(false);
			// Takes over the part's values, its tint among them, so that both look alike.
			renderer.values = part->values;
			renderer.Owner().Add<GroundFloor>();
		}
		for (engine::BoxCollider* box : building->GetAll<engine::BoxCollider>()) {
			constexpr float step = 1;  // metre; a canopy doesn't stand on the ground
			// A box with its centre at height 5 and a height of 6 begins at 2 and is left alone;
			// with a height of 10 it begins at 0 and is raised.
			if (building->ToWorld(box->Centre()).y - box->Size().y / 2 < step) RaiseToRoof(*box);
		}
	}
}

// The plan knows the walls. Seen from above, roofs, towers and signs hide as much.
void CityGenerator::RaiseToRoof(engine::BoxCollider& box) {
	const float planned = box.Owner().ToWorld(box.Centre()).y + box.Size().y / 2;
	// Starting from the planned top means that a box can grow but not shrink.
	float roof = planned;
	for (const engine::MeshRenderer* part : box.Owner().GetAllInChildren<engine::MeshRenderer>(true))
		roof = std::max(roof, part->WorldBox().high.y);
	const glm::vec3 more(0, roof - planned, 0);
	box.SetSize(box.Size() + more);
	// Half the growth goes to the centre, so the bottom stays put: from 12 to 15 metres, the size
	// grows by 3 and the centre rises by 1.5.
	box.SetCentre(box.Centre() + more / 2.f);
}

void CityGenerator::GeneratePoles() {
	for (const PolesData& record : engine::ParseJson<std::vector<PolesData>>(wiresAndPoles->text)) {
		engine::Log::Info("{}", record.Pole_UID);
		// FindPiece throws on an unknown number, so the poles' file must match the point clouds.
		auto& pole = FindPiece(record.Pole_UID).Add<ElectricPole>();
		for (const int wire : record.Wire_UIDs) pole.AddWire(FindPiece(wire));
	}
}

// Compares names, so it works only between GenerateBuildings and RenameBuildings. Null means that
// no house has the number.
engine::Object* CityGenerator::FindBuilding(int id) const {
	const std::string name = std::to_string(id);
	for (const auto& building : buidlings) {
		if (building->Name() == name) return building;
	}
	return nullptr;
}

engine::Object* CityGenerator::FindBuildingAt(const glm::vec3& place) const {
	for (const auto& building : buidlings) {
		for (const engine::BoxCollider* box : building->GetAll<engine::BoxCollider>()) {
			// The houses are placed without rotation or scale, so plain subtraction gives the
			// distance from the box's centre.
			const glm::vec3 away = glm::abs(place - building->Position() - box->Centre());
			// Half a metre of slack on each side takes in what is fixed to the outside of a wall:
			// a box 10 wide reaches 5.5 from its centre. The first house that fits wins.
			if (glm::all(glm::lessThanEqual(away, box->Size() * 0.5f + 0.5f))) return building;
		}
	}
	return nullptr;
}

engine::Object& CityGenerator::FindPiece(int uid) const {
	for (const auto& piece : smallObjects) {
		// The list may still hold pieces that have since been destroyed, as after DeleteProps.
		if (piece && piece->UID == uid) return piece->Owner();
	}
	throw std::runtime_error(fmt::format("no piece has the number {}", uid));
}

void CityGenerator::DeleteProps() {
	engine::Log::Info("Generated props {}", GeneratedProps ? "True" : "False");
	// Does nothing until the props have all been made, as the flag is set only then.
	if (!GeneratedProps) return;
	if (_propsParent) _propsParent->Destroy();
	GeneratedProps = false;
}

void CityGenerator::PropsGenFlow() {
	// A second layer would stand in the first.
	if (GeneratedProps) return engine::Log::Info("Props Already Loaded");
	_propsParent = &Make("Props");
	// From here on FindPiece knows only the props made below.
	smallObjects.clear();
	MapMeshesAndIds();
	PropData = ParsePointCloud(PropsPointCloud->text);
	// All in one go, unlike the props that Frame spreads over many frames.
	for (std::size_t i = 0; i < PropData.size(); ++i) GenerateProp(i);
	GeneratedProps = true;
}

// Sorts the children of "Streets" by mesh name: those without "Street" in it, or without data,
// move to a new "Sidewalk" object right after it.
void CityGenerator::Seperate() {
	engine::Object* streets = engine::World::Current().FindObject("Streets");
	if (!streets) return;
	engine::Object& sidewalk = Make("Sidewalk", streets->Parent());
	sidewalk.SetSiblingIndex(streets->SiblingIndex() + 1);
	// Goes backwards, because each child that moves away shifts the ones behind it.
	for (int i = streets->ChildCount() - 1; i >= 0; --i) {
		const auto* data = streets->Child(i)->Get<ObjectDataCont>();
		const bool isStreet = data && data->meshName.find("Street") != std::string::npos;
		if (!isStreet) streets->Child(i)->SetParent(&sidewalk);
	}
}

}  // namespace game
