/*
 * Marks the place of a task with an icon on the map and a trigger zone around it. SetTask() binds
 * the task and draws the icon; from then on the trigger calls do the work. When the player comes
 * in, the guide to the followed task ends, and it starts again when they leave. Other people who
 * come in belong to the task's area until they leave or the zone is disabled.
 */
#include "game/missions/MissionTargetLocation.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/vehicle/Car.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionSystem.h"
#include "game/npc/crowd/Location.h"
#include "game/player/PlayerControllor.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/navigation/NavigationManager.h"

namespace game {

REGISTER_COMPONENT(MissionTargetLocation);

void MissionTargetLocation::SetTask(MissionTask& newTask) {
	task = &newTask;
	DrawMapIcon();
}

void MissionTargetLocation::SetTargetLocationRadius(float radius) {
	Get<engine::SphereCollider>()->SetRadius(radius);
}

void MissionTargetLocation::AdjustToAreaRaduis(const glm::vec3& position, const glm::vec3& size,
											   const glm::vec3& center) {
	// The sphere is switched off so that the box alone decides who is inside.
	Get<engine::SphereCollider>()->SetEnabled(false);
	Owner().SetPosition(position);
	auto& box = Owner().GetOrAdd<engine::BoxCollider>();
	box.SetTrigger(true);
	box.SetSize(size);
	box.SetCentre(center);
}

void MissionTargetLocation::DrawMapIcon() {
	if (!WorldMap::Instance) return;
	Mission& mission = *task->mission;
	// Drawn once for each mission: its later zones use the same id, and OnMissionFinished()
	// removes the icon by it.
	if (!mission.missionID) mission.missionID = MissionSystem::instance->NextMapId();
	WorldMap::Instance->DrawMissionIcon(Owner().Position(), mission.missionID, IconType::Mission,
										mission.missionMapColor, mission.Name());
}

bool MissionTargetLocation::IsFollowed() const {
	return task && NavigationManager::Instance && NavigationManager::Instance->activeMissionTask == task;
}

bool MissionTargetLocation::IsPlayer(const engine::Collider& other) const {
	return other.Owner().GetInParents<PlayerControllor>() || other.Owner().GetInParents<engine::Car>();
}

void MissionTargetLocation::TriggerEntered(engine::Collider& other) {
	if (IsPlayer(other)) {
		isInRaduis = true;
		if (!IsFollowed()) return;
		NavigationManager::Instance->EndGuide(NavigationManager::Goal::Mission);
		// A car is enough to end the guide, but this is only for the player's character.
		if (other.Owner().GetInParents<PlayerControllor>()) OnPlayerEnteredRadius();
	} else if (auto* npc = other.Owner().GetInParents<NpcController>(); npc && task && task->area != Area::Any) {
		// Remembered so that leaving resets only those whose area was set here.
		people_.emplace_back(npc);
		npc->SetArea(task->area);
	}
}

void MissionTargetLocation::TriggerLeft(engine::Collider& other) {
	if (IsPlayer(other)) {
		isInRaduis = false;
		const auto* player = other.Owner().GetInParents<PlayerControllor>();
		if (player) OnPlayerLeftRadius();
		// No guide starts for a player who is in a house, though they no longer count as inside
		// the zone.
		if (!IsFollowed() || (player && player->inHouse)) return;
		NavigationManager::Instance->Guide(NavigationManager::Goal::Mission, Owner());
	} else if (auto* npc = other.Owner().GetInParents<NpcController>(); npc && std::erase(people_, npc)) {
		npc->SetArea(Area::Any);
	}
}

// Once it is gone, people belong where they did before.
void MissionTargetLocation::Disabled() {
	// The list is emptied before the loop, so a TriggerLeft() that comes in meanwhile can't change
	// what is being walked through. People who no longer exist are skipped.
	for (const auto& npc : std::exchange(people_, {})) {
		if (!npc) continue;
		const Location* home = npc->Life().currentLocation;
		npc->SetArea(home ? home->area : Area::Any);
	}
}

}  // namespace game
