#pragma once

#include <glm/glm.hpp>

#include <optional>

#include "game/core/kinds/Area.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/crowd/RoleSpecificNpc.h"
#include "game/npc/look/DummyNpcCustomization.h"

namespace game {

// Somebody of the crowd whom a mission wants for itself, known to it by the id.
struct MissionNpcData {
	std::string id;
	std::optional<DummyNpcCustomization> npcCustomization;
};
BOOST_DESCRIBE_STRUCT(MissionNpcData, (), (id, npcCustomization))

// One of the people with a name or a trade, in a slot or on a path of an area, or anywhere.
struct RoleSpecificNpcData {
	std::string id;
	Area area = Area::Any;
	int slotIndex = 0;
	RoleSpecificNpc roleSpecificNpc = RoleSpecificNpc::None;
	bool isPatrolling = false;
	bool isCustomLocation = false;
	bool IsCustomRotation = false;
	glm::vec3 CustomLocation{0};
	float CustomYRotation = 0;  // degrees
	int pathIndex = 0;
	NpcAction walkingAction = NpcAction::None;
};
BOOST_DESCRIBE_STRUCT(RoleSpecificNpcData, (),
					  (id, area, slotIndex, roleSpecificNpc, isPatrolling, isCustomLocation, IsCustomRotation,
					   CustomLocation, CustomYRotation, pathIndex, walkingAction))

}  // namespace game
