#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
struct Model;
}

namespace game {

struct BuildingPiece;

// What a generated piece remembers of the plan.
class ObjectDataCont : public engine::Component {
public:
	void Take(const BuildingPiece& piece);  // its number and its place

	int id = 0;  // in the table of meshes
	int UID = 0;
	std::string meshName;                 // empty for pieces made from a template
	const engine::Model* mesh = nullptr;  // likewise
};

}  // namespace game
