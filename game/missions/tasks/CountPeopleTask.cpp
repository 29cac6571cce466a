#include "game/missions/tasks/CountPeopleTask.h"

#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/missions/TaskLocalizationUtil.h"

namespace game {

bool CountPeopleTask::IsMeant(const EventData&) const {
	return true;
}

void CountPeopleTask::Begin() {
	GlobalEventSystem::Instance->Listen(Counted(), this, &CountPeopleTask::CheckMissionRequirement);
	CreateMissionTargetLocation();
}

void CountPeopleTask::End() {
	GlobalEventSystem::Instance->RemoveListener(Counted(), this, &CountPeopleTask::CheckMissionRequirement);
}

void CountPeopleTask::CheckMissionRequirement(const EventData& event) {
	const bool hurts = Counted() != GEvent::NpcDance && Counted() != GEvent::NpcEffectedByInteractable;
	if (!IsMeant(event) || !Count(*this, event, hurts)) return;
	AddProgress();
	if (IsFinished() || !IsCustomLocation()) return;
	CreateMissionTargetLocation();
	if (isActive) LeadToTarget();
}

bool CountPeopleTask::IsCustomLocation() const {
	return objectiveTargetNPC && std::ranges::any_of(taskNpcData, &TaskNpcData::IsCustomLocation);
}

void CountPeopleTask::CreateMissionTargetLocation() {
	if (!IsCustomLocation()) {
		if (area != Area::Any) MissionTask::CreateMissionLocationTarget(area);
		return;
	}
	if (missionTargetLocation) missionTargetLocation->Owner().Destroy();
	const auto next = std::ranges::find_if(taskNpcData, [this](const TaskNpcData& npc) {
		return std::ranges::find(targetIds, npc.npcId) == targetIds.end();
	});
	if (next == taskNpcData.end()) return;
	const auto npc = mission->missionNpcsDictionary.find(next->npcId);
	if (npc != mission->missionNpcsDictionary.end() && npc->second)
		CreateMissionLocationTarget(npc->second->Position(), 5);
}

std::vector<std::string> CountPeopleTask::TextArguments() const {
	return {TaskLocalizationUtil::GetAreaString(area)};
}

}  // namespace game
