#include "game/npc/crowd/PatrolManager.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/NpcsManager.h"

namespace game {

REGISTER_COMPONENT(PatrolManager);

void PatrolManager::Initialize(engine::Object& player) {
	if (instance && instance.Get() != this) return Destroy();
	instance = this;
	player_ = &player;
	Every(1, 1, &PatrolManager::GetCell);
	Every(1, 1, &PatrolManager::UpdateCells);
}

void PatrolManager::GetCell() {
	Cell* cell = grid.GetCellIndex(player_->Position());
	if (!cell || cell == currentCell) return;
	if (currentCell) ReleasePatrollingNpc(*currentCell);
	currentCell = cell;
}

float PatrolManager::GetSafeArea() const {
	return player_ && player_->IsActive() ? safeArea : safeArea * 1.5f;
}

std::vector<Cell*> PatrolManager::GetAdjecentCells(Cell* centerCell) {
	Cell* centre = centerCell ? centerCell : grid.GetCellIndex(player_->Position());
	if (!centre) return {};
	std::vector cells{centre};
	for (int x = centre->xIndex - 1; x <= centre->xIndex + 1; ++x) {
		for (int z = centre->zIndex - 1; z <= centre->zIndex + 1; ++z) {
			if (Cell* cell = grid.At(x, z); cell && cell != centre) cells.push_back(cell);
		}
	}
	return cells;
}

// --- who comes and goes

void PatrolManager::UpdateCells() {
	std::vector<Cell*> cells = GetAdjecentCells();
	// Those left behind are given up before anything is waited for: updates overlap, and a cell that only a slower one
	// knows of would keep its people for good.
	for (Cell* cell : nearCells) {
		if (std::find(cells.begin(), cells.end(), cell) != cells.end()) continue;
		OnNearCellsChanged(*cell);
		ReleaseInactiveNpc(*cell);
	}
	nearCells = std::move(cells);
	Run(Fill());
}

engine::Routine PatrolManager::Fill() {
	const int density = NpcsManager::Instance()->GetCellDensity(static_cast<int>(nearCells.size()) + 1);
	if (density > cellDensity) {
		// A location has given people back; there is room for them here.
		for (Cell* cell : nearCells) {
			++cell->visit;
			cell->isNpcSpawned = cell->isPatrollingNpcsSpawned = false;
		}
	}
	cellDensity = density;
	co_await engine::EndOfFrame();
	for (Cell* cell : std::vector(nearCells)) {
		if (!cell->isNpcSpawned) co_await SpawnNpcs(*cell);
		if (!cell->isPatrollingNpcsSpawned && cell == currentCell) co_await SpawnPatrolingNpcs(*cell);
	}
}

engine::Routine PatrolManager::SpawnNpcs(Cell& cell) {
	cell.isNpcSpawned = true;
	const int visit = cell.visit;
	bool complete = true;
	for (int i = cell.Standing(); i < cellDensity; ++i) {
		NPCSlot* slot = FreeSlotIn(cell);
		if (!slot) {
			complete = false;
			continue;
		}
		slot->taken = true;
		Remember(cell, NpcsManager::Instance()->SpawnNPC(*slot), slot);
		if (i % 2 == 0) co_await engine::Seconds(spawnSpeed);
		if (cell.visit != visit) co_return;  // the player has left it meanwhile
	}
	// Where nobody could come unseen, the next update tries again.
	if (!complete) cell.isNpcSpawned = false;
}

NPCSlot* PatrolManager::FreeSlotIn(const Cell& cell) {
	constexpr int tries = 10;
	if (cell.cellNPCSlots.empty()) return nullptr;
	for (int i = 0; i < tries; ++i) {
		NPCSlot* slot = engine::Random::Pick(cell.cellNPCSlots);
		const glm::vec3 way = glm::abs(slot->Position() - player_->Position());
		if (!slot->taken && way.x < grid.cellSize && way.z < grid.cellSize && MayAppearAt(slot->Position()))
			return slot;
	}
	return nullptr;
}

engine::Routine PatrolManager::SpawnPatrolingNpcs(Cell& cell) {
	cell.isPatrollingNpcsSpawned = true;
	const int visit = cell.visit;
	const int pieces = static_cast<int>(cell.cellPaths.size());
	bool complete = true;
	for (int i = cell.Walking(); i < cellDensity && pieces > 0; ++i) {
		const PathInCellData* piece = nullptr;
		const glm::vec3* start = nullptr;
		for (int j = i; j < i + pieces && !start; ++j) {
			piece = &cell.cellPaths[static_cast<std::size_t>(j % pieces)];
			start = StartOn(*piece);
		}
		if (!start) {
			complete = false;
			continue;
		}
		Remember(cell, NpcsManager::Instance()->SpawnWorldPatrollingNPCs(*piece->mainPath, *start, Area::Any, true),
				 nullptr);
		if (i % 2 == 0) co_await engine::Seconds(spawnSpeed);
		if (cell.visit != visit || &cell != currentCell) co_return;
	}
	if (!complete) cell.isPatrollingNpcsSpawned = false;
}

const glm::vec3* PatrolManager::StartOn(const PathInCellData& piece) {
	for (const glm::vec3& point : piece.cellPath) {
		if (MayAppearAt(point)) return &point;
	}
	return nullptr;
}

bool PatrolManager::MayAppearAt(const glm::vec3& place) {
	if (glm::distance(place, player_->Position()) <= GetSafeArea()) return false;
	return !onlookers_.See({place - glm::vec3(1, 0, 1), place + glm::vec3(1, 2, 1)});
}

void PatrolManager::Remember(Cell& cell, NpcController& npc, NPCSlot* slot) {
	cell.npcsSpawnedDic.push_back({&npc, slot});
	npc.OnNpcReleased.Add(this, [this, &cell](NpcController* released) { RemoveNpcFromSpawned(cell, *released); });
}

void PatrolManager::RemoveNpcFromSpawned(Cell& cell, NpcController& npc) {
	npc.OnNpcReleased.RemoveAll(this);
	std::erase_if(cell.npcsSpawnedDic, [&](const Cell::Spawned& spawned) {
		if (spawned.npc.Get() != &npc) return false;
		Free(spawned);
		return true;
	});
}

// The slot may have somebody else by now.
void PatrolManager::Free(const Cell::Spawned& spawned) {
	if (!spawned.slot || spawned.slot->npcController != spawned.npc) return;
	spawned.slot->taken = false;
	spawned.slot->npcController = nullptr;
}

void PatrolManager::ReleaseInactiveNpc(Cell& cell) {
	++cell.visit;
	cell.isNpcSpawned = cell.isPatrollingNpcsSpawned = false;
	Release(cell, [](const NpcController&) { return true; });
}

void PatrolManager::ReleasePatrollingNpc(Cell& cell) {
	cell.isPatrollingNpcsSpawned = false;
	Release(cell, [](const NpcController& npc) { return npc.CurrentBehavior() == NPCBehavior::Patrolling; });
}

// From the last to the first. Who is out of sight leaves the cell's list at once.
template <class Which>
void PatrolManager::Release(Cell& cell, Which which) {
	const std::vector people = cell.npcsSpawnedDic;
	for (auto person = people.rbegin(); person != people.rend(); ++person) {
		if (person->npc && which(*person->npc)) person->npc->Release();
	}
}

void PatrolManager::ReleaseNpcForLocation() {
	cellDensity = NpcsManager::Instance()->GetCellDensity(static_cast<int>(nearCells.size()) + 1);
	for (Cell* cell : nearCells) {
		const std::vector people = cell->npcsSpawnedDic;
		for (std::size_t i = people.size(); i > static_cast<std::size_t>(cellDensity); --i) {
			const Cell::Spawned& person = people[i - 1];
			if (person.npc) person.npc->Release();
			Free(person);
		}
	}
}

}  // namespace game
