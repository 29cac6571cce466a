#include "game/missions/MissionTaskInitializer.h"

#include "engine/navigation/NavAgent.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionNpcLocation.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NPC_Visibility.h"
#include "game/npc/crowd/NpcsUtilities.h"

namespace game {
namespace {

void TakeRole(NpcController& npc, const NpcRole& role) {
	npc.mainBehavior = role.state;
	npc.behaviorOverride = NPCBehavior::None;
	npc.activeAction = role.action;
	npc.actionOverrRide = NpcAction::None;
	npc.RevaluateState();
	npc.EvaluateAnim();
}

// Does what it is to do once it has arrived.
void WalkTo(NpcController& npc, const glm::vec3& place, const glm::quat& rotation, bool sits, const NpcRole& role) {
	npc.StartPoint = npc.TargetPosition = place;
	npc.StartRotation = rotation;
	npc.mainBehavior = NPCBehavior::FollowPath;
	npc.activeAction = NpcAction::None;
	npc.EvaluateState();
	npc.RevaluateState();
	npc.onNpcReachedDestination.Add(&npc, [rotation, sits, role](NpcController* arrived) {
		arrived->onNpcReachedDestination.RemoveAll(arrived);
		arrived->IsSitting = sits;
		arrived->Owner().SetRotation(rotation);
		TakeRole(*arrived, role);
	});
}

void StandInSlot(NpcController& npc, const TaskNpcData& wanted, Location& location) {
	const bool isNew = npc.area == Area::Any;
	if (!isNew && npc.slot == wanted.slotIndex) return TakeRole(npc, wanted.npcRole);
	NPCSlot& slot = location.GetSpecificSlot(wanted.slotIndex);
	location.Seat(npc, slot);
	if (!isNew) return WalkTo(npc, slot.Position(), slot.Rotation(), slot.ShouldSit, wanted.npcRole);
	npc.StartPoint = slot.Position();
	npc.StartRotation = slot.Rotation();
	npc.IsSitting = slot.ShouldSit;
	npc.Agent->Warp(slot.Position());
	npc.Owner().SetPose(slot.Position(), slot.Rotation());
	TakeRole(npc, wanted.npcRole);
}

void StandAt(NpcController& npc, const glm::vec3& place, const NpcRole& role) {
	npc.StartPoint = place;
	npc.Agent->Warp(place);
	npc.Owner().SetPosition(place);
	TakeRole(npc, role);
}

void Place(NpcController& npc, const TaskNpcData& wanted, const MissionTask& task) {
	const bool isNew = npc.npcId != wanted.npcId;
	npc.npcId = wanted.npcId;
	npc.IsCustomLocation = wanted.IsCustomLocation;
	if (auto* visibility = npc.Owner().GetInChildren<NPC_Visibility>(true)) {
		visibility->SetEnabled(false);  // never taken away for being out of sight
		visibility->SetVisible(true);
	}
	if (!wanted.eventId.empty()) {
		const auto event = task.mission->npcEvents.find(wanted.eventId);
		if (event != task.mission->npcEvents.end() && event->second)
			event->second->OverrideEventNpc(npc, wanted.eventSlotIndex);
		return;
	}
	if (wanted.IsCustomLocation && isNew) return StandAt(npc, wanted.customPoint, wanted.npcRole);
	if (wanted.IsCustomLocation) return WalkTo(npc, wanted.customPoint, npc.Owner().Rotation(), false, wanted.npcRole);
	Location* location = LocationManager::instance->GetAreaLocation(task.area);
	if (!location) return TakeRole(npc, wanted.npcRole);
	if (wanted.npcRole.state == NPCBehavior::Patrolling) {
		location->Host(npc);
		return NpcsUtilities::SetupPatrollingNpc(npc, wanted.pathIndex, wanted.npcRole.action);
	}
	StandInSlot(npc, wanted, *location);
}

}  // namespace

void MissionTaskInitializer::PlacePeople(MissionTask& task) {
	if (task.area != Area::Any) MissionNpcLocation::Get().MoveIn(task.area, *task.mission);
	for (const TaskNpcData& wanted : task.taskNpcData) {
		const auto found = task.mission->missionNpcsDictionary.find(wanted.npcId);
		if (found == task.mission->missionNpcsDictionary.end() || !found->second) continue;
		Place(*found->second->Get<NpcController>(), wanted, task);
	}
}

}  // namespace game
