#include "game/missions/requirements/TaskCheckHandler.h"

#include "game/core/events/EventData.h"
#include "game/missions/Mission.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NpcsManager.h"
#include "game/npc/crowd/NpcsUtilities.h"

namespace game {
namespace {

constexpr NpcRole Hurt{NPCBehavior::Idle, NpcAction::Cry, EventType::None};

bool IsSelfie(NpcAction action) {
	return action == NpcAction::Selfi || action == NpcAction::GroupSelfi;
}

const TaskNpcData* RecordOf(const MissionTask& task, const std::string& npcId) {
	const auto found = std::ranges::find(task.taskNpcData, npcId, &TaskNpcData::npcId);
	return found == task.taskNpcData.end() ? nullptr : &*found;
}

// By a rule that the blow would break.
bool IsProtected(const MissionTask& task, const NpcController& npc) {
	return task.rule == GEvent::HitRole && task.mission &&
		   npc.Activity->ActiveAction() == task.mission->missionData->targetRole;
}

}  // namespace

bool TaskCheckHandler::Fits(const MissionTask& task, const NpcController& npc) const {
	if (task.area != Area::Any && npc.Life().area != task.area) return false;
	if (npcRole.eventType != EventType::None &&
		(!npc.Company->NpcEvent() || npc.Company->NpcEvent()->eventType != npcRole.eventType))
		return false;
	if (npcRole.action != NpcAction::None && npc.Activity->CurrentAction() != npcRole.action &&
		!(IsSelfie(npc.Activity->CurrentAction()) && IsSelfie(npcRole.action)))
		return false;
	if (npcRole.state != NPCBehavior::None && npc.Activity->MainBehavior() != npcRole.state) return false;
	if (isUnique && std::ranges::find(task.targetIds, npc.Life().npcId) != task.targetIds.end()) return false;
	return !objectiveTargetNPC || RecordOf(task, npc.Life().npcId);
}

bool TaskCheckHandler::Handle(MissionTask& task, const EventData& event, bool hurts) const {
	if (!event.npcController || !Fits(task, *event.npcController)) return false;
	NpcController& npc = *event.npcController;
	task.targetIds.push_back(npc.Life().npcId);
	const TaskNpcData* own = RecordOf(task, npc.Life().npcId);
	if (own && own->ignoreHitReaction) {
		npc.SetAggroState(false);
		npc.SetCowradState(false);
		npc.Moods->CanPlayEmoji = false;
	}
	if (own && own->postRole)
		NpcsUtilities::SetNpcPostInteractionRole(npc, *own->postRole);
	else if (hurts)
		NpcsUtilities::SetNpcPostInteractionRole(npc, Hurt);
	return true;
}

std::vector<engine::Object*> TaskCheckHandler::WhoCounts(const MissionTask& task, bool standing) const {
	std::vector<engine::Object*> people;
	if (!NpcsManager::Instance()) return people;
	for (const auto& npc : NpcsManager::Instance()->Npcs()) {
		const bool isThere =
			npc && npc->Owner().IsActive() && !npc->Life().Invincible && !(standing && npc->Activity->IsSitting());
		if (isThere && Fits(task, *npc) && !IsProtected(task, *npc)) people.push_back(&npc->Owner());
	}
	return people;
}

}  // namespace game
