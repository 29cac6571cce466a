#pragma once

#include "game/npc/crowd/Cell.h"

namespace game {

// The city cut into squares. The cell (i, j) is the i-th along x and the j-th along z.
class Grid {
public:
	static constexpr glm::vec3 originPosition{-222.5f, 0, -182.5f};

	Grid() = default;
	Grid(int height, int width, float cellSize);

	int height = 0;  // cells along x
	int width = 0;   // cells along z
	float cellSize = 45;
	std::vector<Cell> cellsInGrid;

	float GetCellSize() const { return cellSize; }
	glm::vec3 GetWorldPosition(float x, float z) const;
	// The one at those indexes, or where somebody is; empty outside the city.
	Cell* At(int x, int z);
	Cell* GetCellIndex(const glm::vec3& position);
	const Cell* GetCellIndex(const glm::vec3& position) const {
		return const_cast<Grid*>(this)->GetCellIndex(position);
	}
};

}  // namespace game
