#pragma once

#include "engine/content/TextAsset.h"
#include "game/npc/crowd/Grid.h"

namespace game {

// Lays the city's grid out for the crowd: cuts the patrol paths of the plan into the parts that lie in each cell, and
// gives each cell the places where people and things can stand. The plan comes from the tool that plans the city.
class NPC_Placer : public engine::Component {
public:
	void SetAll();

	// One round along the way of a path: the points of the part that lies in the cell, its border included.
	static std::vector<glm::vec3> PieceIn(const Grid& grid, const Cell& cell, const std::vector<glm::vec3>& way);

protected:
	void Created() override { SetAll(); }

private:
	void SetNPCPath();
	std::vector<engine::Ref<NPCSlot>> MakeSlots(const engine::TextAsset& places, const char* holder, const char* prefix,
												bool forPeople);

	engine::Asset<engine::TextAsset> npc_Path;
	engine::Asset<engine::TextAsset> npc_Data;
	engine::Asset<engine::TextAsset> object_Data;
	float gridSize = 45;  // metres, of a cell
	int height = 10;      // cells along x
	int width = 8;        // cells along z

	BOOST_DESCRIBE_CLASS(NPC_Placer, (engine::Component), (), (),
						 (npc_Path, npc_Data, object_Data, gridSize, height, width))
};

}  // namespace game
