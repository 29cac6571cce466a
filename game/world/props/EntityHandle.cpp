/*
 * Once CityPlayer::Began is raised, ties each resettable object to the grid cell it stands in,
 * unless a list was set beforehand. When the streets report a cell, the objects noted under its
 * name are told to Apply.
 */
#include "game/world/props/EntityHandle.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/npc/crowd/PatrolManager.h"
#include "game/player/CityPlayer.h"
#include "game/world/props/IEntites.h"

namespace game {

REGISTER_COMPONENT(EntityHandle);

void EntityHandle::Started() {
	CityPlayer::Began.Add(this, &EntityHandle::ListenToCells);
}

void EntityHandle::ListenToCells() {
	// Staying subscribed would add the cell listener again at the next Began.
	CityPlayer::Began.Remove(this, &EntityHandle::ListenToCells);
	PatrolManager* streets = PatrolManager::instance;
	if (!streets) return;
	streets->OnNearCellsChanged.Add(this, &EntityHandle::HandleCellsChanged);
	if (!_entityDatas.empty()) return;
	for (const IEntites* entity : engine::World::Current().FindAll<IEntites>()) {
		engine::Object& object = dynamic_cast<const engine::Component*>(entity)->Owner();
		// Several IEntites on one object need one entry, since HandleCellsChanged applies them
		// all. Only the last entry is compared, so this works for those found in a row.
		const bool known = !_entityDatas.empty() && _entityDatas.back().entity.Get() == &object;
		const Cell* cell = streets->grid.GetCellIndex(object.Position());
		if (cell && !known) _entityDatas.push_back({cell->cellName, &object});
	}
}

void EntityHandle::HandleCellsChanged(const Cell& cell) {
	for (const EntityData& data : _entityDatas) {
		if (data.cellName != cell.cellName || !data.entity) continue;
		for (IEntites* entity : data.entity->GetAll<IEntites>()) entity->Apply();
	}
}

}  // namespace game
