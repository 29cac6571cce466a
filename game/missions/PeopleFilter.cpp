/*
 * Decides whether the person in an event counts for a task, and what they do afterwards. Fits only
 * checks; Count then writes the person's id into the task's targetIds, which Fits reads at the
 * next event to refuse repeats.
 */
#include "game/missions/PeopleFilter.h"

#include "game/core/events/EventData.h"
#include "game/missions/MissionTask.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/crowd/NPCEventSpawn.h"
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

}  // namespace

bool PeopleFilter::Fits(const MissionTask& task, const EventData& event) const {
	const NpcController& npc = *event.npcController;
	if (task.area != Area::Any && npc.Life().area != task.area) return false;
	// None drops the condition; otherwise the person must belong to an event of that type.
	if (npcRole.eventType != EventType::None &&
		(!npc.Company->NpcEvent() || npc.Company->NpcEvent()->eventType != npcRole.eventType))
		return false;
	// The two kinds of selfie stand for each other: a filter for Selfi also takes somebody busy
	// with GroupSelfi.
	if (npcRole.action != NpcAction::None && npc.Activity->CurrentAction() != npcRole.action &&
		!(IsSelfie(npc.Activity->CurrentAction()) && IsSelfie(npcRole.action)))
		return false;
	if (npcRole.state != NPCBehavior::None && npc.Activity->MainBehavior() != npcRole.state) return false;
	if (isUnique && std::ranges::find(task.targetIds, npc.Life().npcId) != task.targetIds.end()) return false;
	return !objectiveTargetNPC || RecordOf(task, npc.Life().npcId);
}

bool PeopleFilter::Count(MissionTask& task, const EventData& event, bool hurts) const {
	if (!event.npcController || !Fits(task, event)) return false;
	NpcController& npc = *event.npcController;
	// Only after Fits, or isUnique would refuse everybody the first time.
	task.targetIds.push_back(npc.Life().npcId);
	const TaskNpcData* own = RecordOf(task, npc.Life().npcId);
	if (own && own->ignoreHitReaction) {
		npc.SetAggroState(false);
		npc.SetCowradState(false);
		npc.Moods->CanPlayEmoji = false;
	}
	// The task's own role for the person goes before crying, and applies even when `hurts` is
	// false.
	if (own && own->postRole)
		NpcsUtilities::SetNpcPostInteractionRole(npc, *own->postRole);
	else if (hurts)
		NpcsUtilities::SetNpcPostInteractionRole(npc, Hurt);
	return true;
}

}  // namespace game
