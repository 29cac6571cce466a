#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "game/core/kinds/Area.h"

namespace game {

class Mission;
class NPCEventSpawn;
class NpcController;

// Where the latest mission's people stand, so that the next one in the same area finds room.
class MissionNpcLocation {
public:
	static MissionNpcLocation& Get();

	Area missionArea = Area::Any;
	bool isActive = false;  // their mission is running

	// Takes the place of those of the mission before, who leave when they stand in the same area.
	void MoveIn(Area area, const Mission& mission);
	void AddEvent(NPCEventSpawn* event) { events.emplace_back(event); }
	void ClearEvents();  // at once
	const std::vector<engine::Ref<NpcController>>& GetNpcs() const { return npcControllers; }
	void Reset() { *this = {}; }

private:
	std::vector<engine::Ref<NpcController>> npcControllers;
	std::vector<engine::Ref<NPCEventSpawn>> events;
};

}  // namespace game
