/*
 * Decides which people a task counts, and what being counted does to them. Fits holds the common
 * test, so WhoCounts lists people by the same filters with which Handle takes an event. Handle
 * adds the person's id to task.targetIds, which Fits reads again to turn away repeats when
 * isUnique is set. The person's TaskNpcData, where there is one, then settles how they react.
 */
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

// By a rule that the blow would break. Whoever belongs to them stands too near to be hit alone.
bool IsProtected(const MissionTask& task, const NpcController& npc) {
	// Only a HitRole rule protects anybody. One member busy with the role protects the whole
	// group: in a group of four, one is enough to leave out all four.
	if (task.rule != GEvent::HitRole || !task.mission) return false;
	const auto isMeant = [role = task.mission->missionData->targetRole](const auto& who) {
		return who && who->Activity->ActiveAction() == role;
	};
	const NPCEventSpawn* group = npc.Company->NpcEvent();
	return isMeant(&npc) || (group && std::ranges::any_of(group->npcs, isMeant));
}

}  // namespace

bool TaskCheckHandler::Fits(const MissionTask& task, const NpcController& npc) const {
	// Any and None switch a filter off; each one that is set must hold.
	if (task.area != Area::Any && npc.Life().area != task.area) return false;
	if (npcRole.eventType != EventType::None &&
		(!npc.Company->NpcEvent() || npc.Company->NpcEvent()->eventType != npcRole.eventType))
		return false;
	// A single and a group selfie pass for each other; other actions must match exactly.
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
	// Only after Fits: with isUnique, an id added earlier would turn this very person away.
	task.targetIds.push_back(npc.Life().npcId);
	const TaskNpcData* own = RecordOf(task, npc.Life().npcId);
	if (own && own->ignoreHitReaction) {
		npc.SetAggroState(false);
		npc.SetCowradState(false);
		npc.Moods->CanPlayEmoji = false;
	}
	// A role from the person's own record comes before crying, and applies even when hurts is
	// false.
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
		if (!npc || !npc->Owner().IsActive()) continue;
		// Nobody strikes whoever lies on the ground.
		const bool feels = !npc->Life().Invincible && !(npc->Life().isKnocked && task.IsDoneByHitting());
		const bool stands = !standing || !npc->Activity->IsSitting();
		if (feels && stands && Fits(task, *npc) && !IsProtected(task, *npc)) people.push_back(&npc->Owner());
	}
	return people;
}

}  // namespace game
