#include "game/missions/MissionUtilities.h"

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
	return dynamic_cast<const MissionTaskChase*>(&task);
}

}  // namespace

std::vector<RoleSpecificNpcData> MissionUtilities::RolesInTasks(const MissionData& missionData) {
	std::vector<RoleSpecificNpcData> roles;
	const auto isMeant = [&](const RoleSpecificNpcData& role) {
		return std::ranges::any_of(missionData.stages, [&](const MissionStage& stage) {
			return std::ranges::any_of(stage.tasks, [&](const auto& task) {
				return IsAboutItsPeople(*task) &&
					   std::ranges::find(task->taskNpcData, role.id, &TaskNpcData::npcId) != task->taskNpcData.end();
			});
		});
	};
	std::ranges::copy_if(missionData.roleSpecificNpcData, std::back_inserter(roles), isMeant);
	return roles;
}

}  // namespace game
