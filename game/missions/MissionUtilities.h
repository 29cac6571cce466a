#pragma once

#include <vector>

#include "game/npc/MissionNpcData.h"

namespace game {

struct MissionData;

// Asks a mission for the people with a part of their own that its tasks are about: to catch, or to go for.
struct MissionUtilities {
	static std::vector<RoleSpecificNpcData> RolesInTasks(const MissionData& missionData);
	static bool CheckIfRoleSpecificUsedInTask(const MissionData& missionData) {
		return !RolesInTasks(missionData).empty();
	}
};

}  // namespace game
