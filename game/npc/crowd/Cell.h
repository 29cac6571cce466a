#pragma once

#include <algorithm>

#include "game/npc/crowd/NPCSlot.h"
#include "game/npc/crowd/Path.h"

namespace game {

// The part of a patrol path that lies in one cell. Its points are places in the world.
struct PathInCellData {
	engine::Ref<Path> mainPath;
	std::vector<glm::vec3> cellPath;
};

// A square of the city: who can stand and walk there, and who does at present.
struct Cell {
	int xIndex = 0;
	int zIndex = 0;
	glm::vec3 cellCorners{0};
	std::string cellName;

	std::vector<PathInCellData> cellPaths;
	std::vector<engine::Ref<NPCSlot>> cellNPCSlots;
	std::vector<engine::Ref<NPCSlot>> cellObjectSlots;  // for things, not for people

	struct Spawned {
		engine::Ref<NpcController> npc;
		engine::Ref<NPCSlot> slot;  // none for those who walk
	};
	std::vector<Spawned> npcsSpawnedDic;  // in the order in which they came
	int Standing() const {
		return static_cast<int>(std::count_if(npcsSpawnedDic.begin(), npcsSpawnedDic.end(),
											  [](const Spawned& spawned) { return spawned.slot.Get(); }));
	}
	int Walking() const { return static_cast<int>(npcsSpawnedDic.size()) - Standing(); }
	int visit = 0;  // grows whenever whoever is filling it has to stop
	bool isNpcSpawned = false;
	bool isPatrollingNpcsSpawned = false;

	glm::vec3 GetCellCenter(float cellSize) const { return cellCorners + glm::vec3(cellSize / 2, 0, cellSize / 2); }
};

}  // namespace game
