/*
 * Sends a mission's people to the places its tasks name and sets what they do there.
 * InitializeTask() does this for a task that begins, PlaceWhoWaits() for people whom only later
 * stages need. Both go through Place(), which chooses between an event, a point of its own, a
 * patrol and a slot in the task's area. For a point or a slot, people new to the mission or the
 * area are put there directly, while the others walk and take their role on arrival.
 */
#include "game/missions/MissionTaskInitializer.h"

#include <set>

#include "engine/navigation/NavAgent.h"
#include "game/missions/Mission.h"
#include "game/missions/city/MissionNpcLocation.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/crowd/LocationManager.h"
#include "game/npc/crowd/NPC_Visibility.h"
#include "game/npc/crowd/NpcsUtilities.h"

namespace game {
namespace {

void TakeRole(NpcController& npc, const NpcRole& role) {
	npc.Activity->TakeRole(role.state, role.action);
	npc.RevaluateState();
	npc.Activity->EvaluateAnim();
}

// Does what it is to do once it has arrived.
void WalkTo(NpcController& npc, const glm::vec3& place, const glm::quat& rotation, bool sits, const NpcRole& role) {
	npc.SetHome(place, rotation);
	npc.Activity->SetMainBehavior(NPCBehavior::FollowPath);
	npc.Activity->SetAction(NpcAction::None);
	npc.GoTo(place);
	// The captures are copies, because this runs on arrival, when the arguments of WalkTo() may be
	// gone.
	npc.onNpcReachedDestination.Add(&npc, [rotation, sits, role](NpcController* arrived) {
		// One arrival is enough: if it stayed, a later walk would bring this old role back.
		arrived->onNpcReachedDestination.RemoveAll(arrived);
		arrived->Activity->SetSitting(sits);
		arrived->Owner().SetRotation(rotation);
		TakeRole(*arrived, role);
	});
}

void StandInSlot(NpcController& npc, const TaskNpcData& wanted, Location& location) {
	// Read before Seat(), so that it tells where the person belonged until now. If slot 2 is
	// wanted, somebody already in 2 only gets the role, somebody in slot 4 walks over, and
	// somebody without an area is put there.
	const bool isNew = npc.Life().area == Area::Any;
	if (!isNew && npc.Life().slot == wanted.slotIndex) return TakeRole(npc, wanted.npcRole);
	NPCSlot& slot = location.GetSpecificSlot(wanted.slotIndex);
	location.Seat(npc, slot);
	if (!isNew) return WalkTo(npc, slot.Position(), slot.Rotation(), slot.ShouldSit, wanted.npcRole);
	npc.Activity->SetSitting(slot.ShouldSit);
	npc.PutAt(slot.Position(), slot.Rotation());
	TakeRole(npc, wanted.npcRole);
}

void Place(NpcController& npc, const TaskNpcData& wanted, const MissionTask& task) {
	// Must be read before SetId() below gives the person the wanted id.
	const bool isNew = npc.Life().npcId != wanted.npcId;
	npc.SetId(wanted.npcId);
	if (auto* visibility = npc.Owner().GetInChildren<NPC_Visibility>(true)) {
		visibility->SetEnabled(false);  // never taken away for being out of sight
		visibility->SetVisible(true);
	}
	// An event goes before every other place. The person gets no role here, and if the mission has
	// no such event they stay as they are.
	if (!wanted.eventId.empty()) {
		const auto event = task.mission->npcEvents.find(wanted.eventId);
		if (event != task.mission->npcEvents.end() && event->second)
			event->second->OverrideEventNpc(npc, wanted.eventSlotIndex);
		return;
	}
	if (wanted.IsCustomLocation) {
		constexpr float There = 1;  // metres
		// Somebody 0.4 metres away only gets the role. At 5 metres a known person walks, and a new
		// one is put on the point.
		const bool isThere = glm::distance(npc.Owner().Position(), wanted.customPoint) < There;
		if (!isNew && !isThere) return WalkTo(npc, wanted.customPoint, npc.Owner().Rotation(), false, wanted.npcRole);
		if (isNew) npc.PutAt(wanted.customPoint, npc.Owner().Rotation());
		return TakeRole(npc, wanted.npcRole);
	}
	Location* location = LocationManager::instance->GetAreaLocation(task.area);
	if (!location) return TakeRole(npc, wanted.npcRole);
	if (wanted.npcRole.state == NPCBehavior::Patrolling) {
		// Somebody on patrol belongs to the location but takes none of its slots here.
		location->Host(npc);
		return NpcsUtilities::SetupPatrollingNpc(npc, wanted.pathIndex, wanted.npcRole.action);
	}
	StandInSlot(npc, wanted, *location);
}

// Null stands both for an id the mission doesn't know and for a person who is gone.
NpcController* PersonOf(const Mission& mission, const std::string& id) {
	const auto found = mission.missionNpcsDictionary.find(id);
	return found == mission.missionNpcsDictionary.end() || !found->second ? nullptr
																		  : found->second->Get<NpcController>();
}

}  // namespace

void MissionTaskInitializer::InitializeTask(MissionTask& task) {
	if (task.area != Area::Any) MissionNpcLocation::Get().MoveIn(task.area, *task.mission);
	for (const TaskNpcData& wanted : task.taskNpcData) {
		if (NpcController* npc = PersonOf(*task.mission, wanted.npcId)) Place(*npc, wanted, task);
	}
}

void MissionTaskInitializer::PlaceWhoWaits(const Mission& mission) {
	std::set<std::string> placed;
	// Starts with the present stage so that its people are noted and left where they are.
	for (std::size_t i = static_cast<std::size_t>(mission.currentStage); i < mission.stages.size(); ++i) {
		const bool waits = static_cast<int>(i) > mission.currentStage;
		for (const auto& task : mission.stages[i].tasks) {
			for (const TaskNpcData& wanted : task->taskNpcData) {
				NpcController* npc = PersonOf(mission, wanted.npcId);
				// The insert has to stay first, as it must happen for the present stage too. If
				// that one wants "a", the next "a" and "b", and the last "b", only "b" is placed,
				// where the next stage wants it.
				if (placed.insert(wanted.npcId).second && waits && npc) Place(*npc, wanted, *task);
			}
		}
	}
}

}  // namespace game
