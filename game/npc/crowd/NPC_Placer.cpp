/*
 * Builds the grid of PatrolManager from up to three JSON plans, skipping those that aren't set.
 * The grid has to come first, since paths and slots are then sorted into its cells by position.
 * Paths and slots become objects beneath this one, and the cells refer to them.
 */
#include "game/npc/crowd/NPC_Placer.h"

#include "engine/base/Maths.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/npc/crowd/NPCPath.h"
#include "game/npc/crowd/PatrolManager.h"

namespace game {
namespace {

REGISTER_COMPONENT(NPC_Placer);

engine::Object& Make(std::string name, engine::Object* parent) {
	return engine::World::Current().Create(std::move(name), parent);
}

// Adds a point once.
void Add(std::vector<glm::vec3>& piece, const glm::vec3& point) {
	if (std::find(piece.begin(), piece.end(), point) == piece.end()) piece.push_back(point);
}

}  // namespace

void NPC_Placer::SetAll() {
	Get<PatrolManager>()->grid = Grid(height, width, gridSize);
	SetNPCPath();
	Grid& grid = Get<PatrolManager>()->grid;
	const auto hand = [&](const auto& places, const char* holder, const char* prefix, auto Cell::*list, bool people) {
		if (!places) return;
		for (const auto& slot : MakeSlots(*places, holder, prefix, people)) {
			// A slot outside the grid keeps its object but belongs to no cell.
			if (Cell* cell = grid.GetCellIndex(slot->Position())) (cell->*list).push_back(slot);
		}
	};
	hand(npc_Data, "NPC", "NPCSlot_", &Cell::cellNPCSlots, true);
	hand(object_Data, "Object Data", "ObjectSlots_", &Cell::cellObjectSlots, false);
}

void NPC_Placer::SetNPCPath() {
	if (!npc_Path) return;
	engine::Object& holder = Make("Paths", &Owner());
	Grid& grid = Get<PatrolManager>()->grid;
	for (const NPCPath& planned : engine::ParseJson<std::vector<NPCPath>>(npc_Path->text)) {
		Path& path = Make(fmt::format("Path_{}", planned.pathID), &holder).Add<Path>();
		for (const Point& point : planned.Points) path.points.push_back(point.GetPoint());
		for (Cell& cell : grid.cellsInGrid) {
			auto piece = PieceIn(grid, cell, path.points);
			if (!piece.empty()) cell.cellPaths.push_back({&path, std::move(piece)});
		}
	}
}

std::vector<glm::vec3> NPC_Placer::PieceIn(const Grid& grid, const Cell& cell, const std::vector<glm::vec3>& way) {
	const glm::vec3 low = cell.cellCorners, high = low + glm::vec3(grid.cellSize, 0, grid.cellSize);
	// The way is a closed round, so indexes wrap: with 4 points, the one before point 0 is asked
	// for as 3 and the one after point 3 is point 0.
	const auto at = [&](std::size_t i) { return way[(i + way.size()) % way.size()]; };
	// Compares addresses, so the cell must be an element of this very grid and not a copy.
	const auto isInside = [&](const glm::vec3& point) { return grid.GetCellIndex(point) == &cell; };
	// Clamps x and z separately and sets the height to 0. In a cell from 0 to 45 on both axes, a
	// neighbour at (60, 0, 20) becomes (45, 0, 20).
	const auto toBorder = [&](const glm::vec3& point) {
		return glm::vec3(glm::clamp(point.x, low.x, high.x), 0, glm::clamp(point.z, low.z, high.z));
	};

	std::vector<glm::vec3> piece;
	for (std::size_t i = 0; i < way.size(); ++i) {
		if (!isInside(way[i])) continue;
		const glm::vec3 before = at(i + way.size() - 1), after = at(i + 1);
		if (!isInside(before)) Add(piece, toBorder(before));
		piece.push_back(way[i]);
		if (!isInside(after)) Add(piece, toBorder(after));
	}
	if (!piece.empty()) return piece;

	// It may still cross the cell between two of its points.
	for (std::size_t i = 0; i < way.size(); ++i) {
		const glm::vec3 from = way[i], to = at(i + 1);
		constexpr int samples = 10;
		for (int sample = 0; sample <= samples; ++sample) {
			// One sample inside is enough to lay a line right across the cell. A leg at z 20 from
			// x -10 to 100 has its second sample at x 1, so a cell from 0 to 45 gets (0, 0, 20)
			// and (45, 0, 20).
			if (!isInside(glm::mix(from, to, static_cast<float>(sample) / samples))) continue;
			if (from.x == to.x)
				piece.insert(piece.end(), {{from.x, 0, low.z}, {from.x, 0, high.z}});
			else
				piece.insert(piece.end(), {{low.x, 0, from.z}, {high.x, 0, from.z}});
			break;
		}
	}
	return piece;
}

std::vector<engine::Ref<NPCSlot>> NPC_Placer::MakeSlots(const engine::TextAsset& places, const char* holder,
														const char* prefix, bool forPeople) {
	std::vector<engine::Ref<NPCSlot>> slots;
	engine::Object& parent = Make(holder, &Owner());
	for (const NPCPosition& place : engine::ParseJson<std::vector<NPCPosition>>(places.text)) {
		NPCSlot& slot = Make(fmt::format("{}{}", prefix, place.ID), &parent).Add<NPCSlot>();
		// The id is the kind of place, so slots of one kind share both id and name.
		slot.id = place.ID;
		slot.ShouldSit = forPeople && place.ID == NPCPosition::Sitting;
		slot.Owner().SetPose(place.GetPosition(), engine::FromEuler(place.GetRotation()));
		slots.emplace_back(&slot);
	}
	return slots;
}

}  // namespace game
