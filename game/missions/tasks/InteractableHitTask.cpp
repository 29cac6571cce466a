#include "game/missions/tasks/InteractableHitTask.h"

#include "engine/scene/World.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/ui/navigation/NavigationManager.h"
#include "game/world/props/InteractableProps.h"

namespace game {

void InteractableHitTask::Begin() {
	GlobalEventSystem::Instance->Listen(GEvent::InteractableHit, this, &InteractableHitTask::CheckMissionRequirement);
	if (area != Area::Any) CreateMissionLocationTarget(area);
}

void InteractableHitTask::End() {
	GlobalEventSystem::Instance->RemoveListener(GEvent::InteractableHit, this,
												&InteractableHitTask::CheckMissionRequirement);
}

void InteractableHitTask::CheckMissionRequirement(const EventData& event) {
	if (event.intData != static_cast<int>(interactableType)) return;
	if (!CheckIfTargetIsNew(event.stringData) && isUnique) return;
	AddProgress();
	if (isActive && !IsFinished()) LeadToTarget();
}

bool InteractableHitTask::IsCounted(const engine::Object& thing) const {
	return isUnique && std::ranges::find(targetIds, std::to_string(thing.Id())) != targetIds.end();
}

// The nearest that still counts.
engine::Object* InteractableHitTask::NextThing() const {
	const engine::Object* player = CityPlayer::Place();
	if (!player) return nullptr;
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
	return nearest;
}

}  // namespace game
