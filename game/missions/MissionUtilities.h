#pragma once

#include <vector>

#include "game/npc/MissionNpcData.h"

namespace game {

class MissionTask;
struct MissionData;

// What one asks a mission before it runs.
struct MissionUtilities {
	// This player could win it, with what its earlier stages bring.
	static bool CanBeOffered(const MissionData& missionData);
	// The people with a part of their own that its tasks are about: to catch, or to go for.
	static std::vector<RoleSpecificNpcData> RolesInTasks(const MissionData& missionData);
	static std::vector<RoleSpecificNpcData> RolesIn(const MissionTask& task, const MissionData& missionData);
	static bool CheckIfRoleSpecificUsedInTask(const MissionData& missionData) {
		return !RolesInTasks(missionData).empty();
	}
};

}  // namespace game
