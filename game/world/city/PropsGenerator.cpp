#include "game/world/city/PropsGenerator.h"

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/world/city/ObjectDataCont.h"

namespace game {

REGISTER_COMPONENT(PropsGenerator);

void PropsGenerator::PropsGenFlow() {
	_propsParent = &engine::World::Current().Create("Props");
	smallObjects.clear();
	MapTemplates();
	for (const BuildingPiece& piece : ParsePointCloud(PropsPointCloud->text)) {
		if (propDic.contains(piece.ID))
			Generate(piece);
		else
			engine::Log::Info("{}", piece.ID);
	}
}

void PropsGenerator::MapTemplates() {
	propDic.clear();
	for (const IdName& entry : engine::ParseJson<std::vector<IdName>>(compList->text)) {
		const int id = ParseId(entry.ID);
		for (const auto* container : {props.Get(), trees.Get()}) {
			if (const engine::Template* item = container->Find(entry.Mesh)) AddOnce(propDic, id, item);
		}
	}
}

void PropsGenerator::Generate(const BuildingPiece& piece) {
	engine::Object& object = propDic.at(piece.ID)->Spawn(_propsParent);
	object.SetName(fmt::format("Piece_{}", piece.UID));
	object.SetPose({piece.Pos_X, piece.Pos_Y, piece.Pos_Z}, engine::FromEuler({piece.Rot_X, piece.Rot_Y, piece.Rot_Z}));
	object.SetLocalScale({piece.Scale_X, piece.Scale_Y, piece.Scale_Z});
	auto& data = object.Add<ObjectDataCont>();
	data.id = piece.ID;
	data.UID = piece.UID;
	smallObjects.emplace_back(&data);
}

}  // namespace game
