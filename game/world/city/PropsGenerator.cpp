/*
 * Builds the things of a plan under a new "Props" object, in place of those from the last run. The
 * table from number to template is filled first, since it decides which pieces are spawned and
 * which numbers are merely logged.
 */
#include "game/world/city/PropsGenerator.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/world/city/ObjectDataCont.h"

namespace game {

REGISTER_COMPONENT(PropsGenerator);

void PropsGenerator::PropsGenFlow() {
	if (_propsParent) _propsParent->Destroy();
	_propsParent = &engine::World::Current().Create("Props");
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
		// A name found in both containers throws at the second AddOnce, as the number is taken by
		// then.
		for (const auto* container : {props.Get(), trees.Get()}) {
			if (const engine::Template* item = container->Find(entry.Mesh)) AddOnce(propDic, id, item);
		}
	}
}

void PropsGenerator::Generate(const BuildingPiece& piece) {
	// Relies on the caller having found the number in propDic; at throws otherwise.
	engine::Object& object = propDic.at(piece.ID)->Spawn(_propsParent);
	object.SetName(fmt::format("Piece_{}", piece.UID));
	object.Add<ObjectDataCont>().Take(piece);
}

}  // namespace game
