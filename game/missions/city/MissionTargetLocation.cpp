/*
 * Tracks who is in a task's zone through trigger callbacks. The player's character and car have a
 * flag each, while other people are listed and given the task's area for as long as they stay.
 * Crossing the border raises events and lets the task renew its guidance.
 */
#include "game/missions/city/MissionTargetLocation.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/vehicle/Car.h"
#include "game/missions/MissionTask.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/Location.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(MissionTargetLocation);

void MissionTargetLocation::SetTask(MissionTask& newTask) {
	task = &newTask;
}

void MissionTargetLocation::SetTargetLocationRadius(float radius) {
	Get<engine::SphereCollider>()->SetRadius(radius);
}

void MissionTargetLocation::AdjustToAreaRaduis(const glm::vec3& position, const glm::vec3& size,
											   const glm::vec3& center) {
	// Both shapes would otherwise report entering and leaving, and the round one would still
	// count.
	Get<engine::SphereCollider>()->SetEnabled(false);
	Owner().SetPosition(position);
	// A second call reuses the box.
	auto& box = Owner().GetOrAdd<engine::BoxCollider>();
	box.SetTrigger(true);
	box.SetSize(size);
	box.SetCentre(center);
}

bool MissionTargetLocation::IsPlayerInRaduis() const {
	// On foot, a car parked inside doesn't count, nor does the character's flag while driving.
	return CityPlayer::IsInCar() ? isCarInside_ : isCharacterInside_;
}

bool* MissionTargetLocation::InsideOf(const engine::Collider& other) {
	if (other.Owner().GetInParents<PlayerControllor>()) return &isCharacterInside_;
	// A car's own triggers reach beyond its body, so just its solid colliders count.
	const bool isCar = !other.IsTrigger() && other.Owner().GetInParents<engine::Car>();
	return isCar ? &isCarInside_ : nullptr;
}

void MissionTargetLocation::TriggerEntered(engine::Collider& other) {
	if (bool* isInside = InsideOf(other)) {
		*isInside = true;
		// The flag above is set even for an inactive task, so IsPlayerInRaduis is right when it
		// becomes active later.
		if (!task || !task->isActive) return;
		OnPlayerEnteredRadius();
		// Asked again, as a listener to the event may have ended the task.
		if (task) task->LeadOn();
	} else if (auto* npc = other.Owner().GetInParents<NpcController>(); npc && task && task->area != Area::Any) {
		// Listed so that leaving resets the area of just those who were given it here.
		people_.emplace_back(npc);
		npc->SetArea(task->area);
	}
}

void MissionTargetLocation::TriggerLeft(engine::Collider& other) {
	if (bool* isInside = InsideOf(other)) {
		*isInside = false;
		OnPlayerLeftRadius();
		if (task) task->LeadOn();
	} else if (auto* npc = other.Owner().GetInParents<NpcController>(); npc && std::erase(people_, npc)) {
		npc->SetArea(Area::Any);
	}
}

// Once it is gone, people belong where they did before.
void MissionTargetLocation::Disabled() {
	// The list is emptied first, so a later TriggerLeft finds nobody and can't overwrite the home
	// area with Any.
	for (const auto& npc : std::exchange(people_, {})) {
		if (!npc) continue;
		const Location* home = npc->Life().currentLocation;
		npc->SetArea(home ? home->area : Area::Any);
	}
}

}  // namespace game
