#pragma once

#include <glm/glm.hpp>

#include "game/npc/NpcRole.h"

namespace game {

// One of a mission's people, and what a task wants of them.
struct TaskNpcData {
	std::string npcId;
	NpcRole npcRole;
	// Where they are: in a slot or on a path of the task's area, at a point of their own, or with a group event.
	int slotIndex = 0;
	int pathIndex = 0;
	bool IsCustomLocation = false;
	glm::vec3 customPoint{0};
	std::string eventId;  // empty: with none
	int eventSlotIndex = 0;
	// What they do once they were hit; without it they take it like anybody else.
	std::optional<NpcRole> postRole;
	bool ignoreHitReaction = false;  // neither angry nor scared
};
BOOST_DESCRIBE_STRUCT(TaskNpcData, (),
					  (npcId, npcRole, slotIndex, pathIndex, IsCustomLocation, customPoint, eventId, eventSlotIndex,
					   postRole, ignoreHitReaction))

}  // namespace game
