#include "game/missions/tasks/InteractableHitTask.h"

#include "engine/scene/World.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/MissionTargetLocation.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/props/InteractableProps.h"

namespace game {

void InteractableHitTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::InteractableHit, this, &InteractableHitTask::CheckMissionRequirement);
	if (area == Area::Any || !CreateMissionLocationTarget(area)) return;
	missionTargetLocation->OnPlayerEnteredRadius.Add(this, &InteractableHitTask::LeadToNearest);
}

void InteractableHitTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::InteractableHit, this,
												&InteractableHitTask::CheckMissionRequirement);
}

void InteractableHitTask::CheckMissionRequirement(const EventData& event) {
	if (event.intData != static_cast<int>(interactableType)) return;
	if (!CheckIfTargetIsNew(event.stringData) && isUnique) return;
	AddProgress();
	LeadToNearest();
}

// --- the way there

void InteractableHitTask::SetMissionTarget() {
	MissionTask::SetMissionTarget();
	LeadToNearest();
}

bool InteractableHitTask::IsCounted(const engine::Object& thing) const {
	return isUnique && std::ranges::find(targetIds, std::to_string(thing.Id())) != targetIds.end();
}

// Of those that still count, once the player is where there are some.
void InteractableHitTask::LeadToNearest() {
	if (!isActive || IsFinished() || (missionTargetLocation && !missionTargetLocation->IsPlayerInRaduis())) return;
	const engine::Object* player = CityPlayer::Place();
	if (!player) return;
	if (CityPlayer::Character()->inHouse)
		player = NavigationManager::Instance->WayIn();  // rooms lie apart from the city
	engine::Object* nearest = nullptr;
	float distance = 0;
	for (InteractableProps* props : engine::World::Current().FindAll<InteractableProps>()) {
		engine::Object& thing = props->Owner();
		if (props->interactableType != interactableType || IsCounted(thing)) continue;
		const float away = glm::distance(thing.Position(), player->Position());
		if (!nearest || away < distance) nearest = &thing, distance = away;
	}
	LeadTo(nearest);
}

}  // namespace game
