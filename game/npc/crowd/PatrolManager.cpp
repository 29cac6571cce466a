#include "game/npc/crowd/PatrolManager.h"

#include <numeric>

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/NpcsManager.h"

namespace game {

REGISTER_COMPONENT(PatrolManager);

namespace {

constexpr float nearBy = 30;  // metres; whoever walks there may soon be in the picture

}  // namespace

void PatrolManager::Initialize(engine::Object& player) {
	if (instance && instance.Get() != this) return Destroy();
	instance = this;
	player_ = &player;
	Every(1, 1, &PatrolManager::GetCell);
	Every(1, 1, &PatrolManager::UpdateCells);
}

void PatrolManager::Arrive() {
	GetCell();
	UpdateCells();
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
	ReleaseStrays();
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
	for (int i = cell.Standing(); i < cellDensity && NpcsManager::Instance()->HasRoom(); ++i) {
		NPCSlot* slot = FreeSlotIn(cell);
		if (!slot) {
			complete = false;
			continue;
		}
		slot->taken = true;
		Remember(cell, NpcsManager::Instance()->SpawnNPC(*slot), slot);
		if (i % 2 == 0 && !engine::Onlookers::AreCovered()) co_await engine::Seconds(spawnSpeed);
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
		if (!slot->taken && way.x < nearBy && way.z < nearBy && MayAppearAt(slot->Position())) return slot;
	}
	return nullptr;
}

engine::Routine PatrolManager::SpawnPatrolingNpcs(Cell& cell) {
	cell.isPatrollingNpcsSpawned = true;
	const int visit = cell.visit;
	while (cell.Walking() < Walkers() && NpcsManager::Instance()->HasRoom()) {
		const auto start = FindStart();
		if (!start) break;
		NpcController& npc =
			NpcsManager::Instance()->SpawnWorldPatrollingNPCs(*start->path, start->place, Area::Any, true);
		// Whoever comes out of a side street comes this way.
		const glm::vec3 way = player_->Position() - start->place;
		npc.Owner().SetRotation(engine::LookRotation(engine::Normalised({way.x, 0, way.z})));
		Remember(cell, npc, nullptr);
		if (!engine::Onlookers::AreCovered()) co_await engine::Seconds(spawnSpeed);
		if (cell.visit != visit || &cell != currentCell) co_return;
	}
	// Where some are missing, the next update tries again.
	cell.isPatrollingNpcsSpawned = false;
}

int PatrolManager::Walkers() const {
	const NpcsManager& people = *NpcsManager::Instance();
	const int inLocation = people.currentLocation ? people.currentLocation->capacity : 0;
	const int standing = std::accumulate(nearCells.begin(), nearCells.end(), 0,
										 [](int sum, const Cell* cell) { return sum + cell->Standing(); });
	// At the edge of the city there are fewer ways to walk on.
	constexpr int around = 9;  // cells, with the one in the middle
	const int most = std::max(mostWalkers * static_cast<int>(nearCells.size()) / around, cellDensity);
	return std::clamp(people.MaxSize() - inLocation - standing, cellDensity, most);
}

std::optional<PatrolManager::Start> PatrolManager::FindStart() {
	constexpr int tries = 30;
	for (int i = 0; i < tries && !nearCells.empty(); ++i) {
		const auto& pieces = engine::Random::Pick(nearCells)->cellPaths;
		if (pieces.empty()) continue;
		const PathInCellData& piece = engine::Random::Pick(pieces);
		if (piece.cellPath.empty()) continue;
		const glm::vec3& place = engine::Random::Pick(piece.cellPath);
		if (glm::distance(place, player_->Position()) < nearBy && MayAppearAt(place))
			return Start{piece.mainPath, place};
	}
	return std::nullopt;
}

// Whoever is no longer near the player is seen by nobody, and missing where the player is.
void PatrolManager::ReleaseStrays() {
	for (Cell* cell : nearCells) {
		Release(*cell, [this](const NpcController& npc) {
			return !npc.Visible() && glm::distance(npc.Owner().Position(), player_->Position()) > nearBy * 1.5f;
		});
	}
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
	Release(cell, [](const NpcController& npc) { return npc.Activity->CurrentBehavior() == NPCBehavior::Patrolling; });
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
			// Whoever is still in sight keeps the place until then.
			if (people[i - 1].npc) people[i - 1].npc->Release();
		}
	}
}

}  // namespace game
