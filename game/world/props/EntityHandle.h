#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace game {

struct Cell;

struct EntityData {
	std::string cellName;  // of the city's grid
	engine::Ref<engine::Object> entity;
};
BOOST_DESCRIBE_STRUCT(EntityData, (), (cellName, entity))

// Repairs what was wrecked in a part of the city as soon as the player has left it behind. Without a list of its own it
// looks after everything that stands in the streets at the start.
class EntityHandle : public engine::Component {
protected:
	void Started() override;

private:
	void ListenToCells();
	void HandleCellsChanged(const Cell& cell);

	std::vector<EntityData> _entityDatas;
	BOOST_DESCRIBE_CLASS(EntityHandle, (engine::Component), (), (), (_entityDatas))
};

}  // namespace game
