/*
 * Answers questions about a mission from its written data, without running it: whether the current
 * player can be offered it, and which of its role-specific people its tasks are about. Both lists
 * of roles rest on NeedsRole(), one for a single task and one for the whole mission.
 */
#include "game/missions/MissionUtilities.h"

#include "game/account/profile/PlayerData.h"
#include "game/missions/MissionData.h"
#include "game/missions/tasks/CountPeopleTask.h"
#include "game/missions/tasks/FindTargetTask.h"
#include "game/missions/tasks/MissionTaskChase.h"
#include "game/missions/tasks/MissionTaskScore.h"

namespace game {
namespace {

bool IsAboutItsPeople(const MissionTask& task) {
	if (const auto* count = dynamic_cast<const CountPeopleTask*>(&task)) return count->objectiveTargetNPC;
	if (const auto* score = dynamic_cast<const MissionTaskScore*>(&task)) return score->objectiveTargetNPC;
	if (const auto* find = dynamic_cast<const FindTargetTask*>(&task))
		return find->targetType == FindTargetTask::Target::NPC;
	// A chase is always about its people; for a task of a kind not named here the cast gives null,
	// so false.
	return dynamic_cast<const MissionTaskChase*>(&task);
}

bool NeedsRole(const MissionTask& task, const RoleSpecificNpcData& role) {
	return IsAboutItsPeople(task) &&
		   std::ranges::find(task.taskNpcData, role.id, &TaskNpcData::npcId) != task.taskNpcData.end();
}

}  // namespace

bool MissionUtilities::CanBeOffered(const MissionData& missionData) {
	bool hasCar = !PlayerData::Current().selectedCar.empty();
	return std::ranges::all_of(missionData.stages, [&](const MissionStage& stage) {
		return std::ranges::all_of(stage.tasks, [&](const auto& task) {
			const bool isPossible = task->CanBeOffered() && (hasCar || !task->NeedsCar());
			// Carried on from task to task in the order of the stages. Without a car, buying one
			// and then driving passes, while driving first fails. It stands after the test, so a
			// task can't meet its own need.
			hasCar = hasCar || task->BringsCar();
			return isPossible;
		});
	});
}

std::vector<RoleSpecificNpcData> MissionUtilities::RolesIn(const MissionTask& task, const MissionData& missionData) {
	std::vector<RoleSpecificNpcData> roles;
	std::ranges::copy_if(missionData.roleSpecificNpcData, std::back_inserter(roles),
						 [&](const RoleSpecificNpcData& role) { return NeedsRole(task, role); });
	return roles;
}

std::vector<RoleSpecificNpcData> MissionUtilities::RolesInTasks(const MissionData& missionData) {
	std::vector<RoleSpecificNpcData> roles;
	// Goes through the roles and not the tasks, so a role that two tasks need is listed once.
	std::ranges::copy_if(
		missionData.roleSpecificNpcData, std::back_inserter(roles), [&](const RoleSpecificNpcData& role) {
			return std::ranges::any_of(missionData.stages, [&](const MissionStage& stage) {
				return std::ranges::any_of(stage.tasks, [&](const auto& task) { return NeedsRole(*task, role); });
			});
		});
	return roles;
}

}  // namespace game
