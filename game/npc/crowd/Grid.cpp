/*
 * Builds the cells row by row and finds them again by index or by world position, giving null
 * outside the grid.
 */
#include "game/npc/crowd/Grid.h"

namespace game {

Grid::Grid(int height, int width, float cellSize) : height(height), width(width), cellSize(cellSize) {
	for (int i = 0; i < height; ++i) {
		for (int j = 0; j < width; ++j) {
			Cell& cell = cellsInGrid.emplace_back();
			cell.xIndex = i;
			cell.zIndex = j;
			cell.cellCorners = GetWorldPosition(static_cast<float>(i), static_cast<float>(j));
			cell.cellName = fmt::format("cell_{}", cellsInGrid.size());
		}
	}
}

glm::vec3 Grid::GetWorldPosition(float x, float z) const {
	return originPosition + glm::vec3(x, 0, z) * cellSize;
}

Cell* Grid::At(int x, int z) {
	if (x < 0 || x >= height || z < 0 || z >= width) return nullptr;
	// Relies on the constructor's order, with z running fastest: at width 10, cell (2, 3) is at
	// 23.
	return &cellsInGrid[static_cast<std::size_t>(x * width + z)];
}

Cell* Grid::GetCellIndex(const glm::vec3& position) {
	// Floor keeps positions just below the origin outside: -0.5 / 45 becomes -1, where a plain
	// cast would give 0.
	const glm::vec3 cells = glm::floor((position - originPosition) / cellSize);
	return At(static_cast<int>(cells.x), static_cast<int>(cells.z));
}

}  // namespace game
