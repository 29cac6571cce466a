#pragma once

#include "engine/camera/Onlookers.h"
#include "game/npc/crowd/Grid.h"

namespace game {

// Keeps people in the streets around the player, cell by cell: some who stand in all the cells near by, some who walk
// in the player's own. They appear where the player isn't close, and go when they are far away and out of sight.
class PatrolManager : public engine::Component {
public:
	static inline engine::Ref<PatrolManager> instance;

	void Initialize(engine::Object& player);

	Grid grid;
	// Of the cell that the player is in; empty before the first.
	std::string GetCellName() const { return currentCell ? currentCell->cellName : std::string(); }
	// The given cell, or the player's, and those around it.
	std::vector<Cell*> GetAdjecentCells(Cell* centerCell = nullptr);
	engine::Event<const Cell&> OnNearCellsChanged;  // for each that the player has left behind

	// Nobody appears nearer to the player than this; metres.
	float GetSafeArea() const;
	// Before a location fills: the cells give back what it will need.
	void ReleaseNpcForLocation();
	// After a journey that nobody saw: the streets there are as busy as if the player had walked.
	void Arrive();

private:
	void GetCell();
	void UpdateCells();
	engine::Routine Fill();
	engine::Routine SpawnNpcs(Cell& cell);
	engine::Routine SpawnPatrolingNpcs(Cell& cell);
	NPCSlot* FreeSlotIn(const Cell& cell);
	// Somewhere on a path near by; empty where nobody can appear unseen.
	struct Start {
		Path* path;
		glm::vec3 place;
	};
	std::optional<Start> FindStart();
	int Walkers() const;  // that the city has left for the player's cell
	void ReleaseStrays();
	// Neither close to the player nor in sight.
	bool MayAppearAt(const glm::vec3& place);

	void Remember(Cell& cell, NpcController& npc, NPCSlot* slot);
	void RemoveNpcFromSpawned(Cell& cell, NpcController& npc);
	static void Free(const Cell::Spawned& spawned);
	void ReleaseInactiveNpc(Cell& cell);
	void ReleasePatrollingNpc(Cell& cell);
	template <class Which>
	void Release(Cell& cell, Which which);

	float spawnSpeed = 0.5f;  // seconds between two people
	float safeArea = 12;      // metres
	int mostWalkers = 20;

	engine::Ref<engine::Object> player_;
	Cell* currentCell = nullptr;
	std::vector<Cell*> nearCells;
	int cellDensity = 0;
	engine::Onlookers onlookers_;

	BOOST_DESCRIBE_CLASS(PatrolManager, (engine::Component), (), (), (spawnSpeed, safeArea, mostWalkers))
};

}  // namespace game
