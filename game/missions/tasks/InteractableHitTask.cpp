/*
 * Counts hits on one kind of street thing and leads the player to the next. Begin and End only
 * join and leave the event; each hit is checked for its kind, then for repetition, before it adds
 * progress. The ids in targetIds also keep things already counted out of the search for the next
 * one.
 */
#include "game/missions/tasks/InteractableHitTask.h"

#include "engine/scene/World.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionNavigator.h"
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
	if (!IsMeant(static_cast<InteractableType>(event.intData))) return;
	// The check for a new target stands first, so it runs for every fitting hit, even when repeats
	// count.
	if (!CheckIfTargetIsNew(event.stringData) && isUnique) return;
	AddProgress();
	LeadOn();
}

// A bin is a bin, however large.
bool InteractableHitTask::IsMeant(InteractableType type) const {
	// This goes one way: a task for TrashCan takes TrashcanSpawnedTrash too, but a task for
	// TrashcanSpawnedTrash doesn't take a TrashCan.
	return type == interactableType ||
		   (interactableType == InteractableType::TrashCan && type == InteractableType::TrashcanSpawnedTrash);
}

bool InteractableHitTask::IsCounted(const engine::Object& thing) const {
	return isUnique && std::ranges::find(targetIds, std::to_string(thing.Id())) != targetIds.end();
}

// What the mission has brought comes first.
engine::Object* InteractableHitTask::NextThing() const {
	std::vector<engine::Object*> brought, others;
	for (InteractableProps* props : engine::World::Current().FindAll<InteractableProps>()) {
		engine::Object& thing = props->Owner();
		if (!IsMeant(props->interactableType) || IsCounted(thing)) continue;
		const auto& its = mission->missionInteractableProps;
		(std::find(its.begin(), its.end(), &thing) == its.end() ? others : brought).push_back(&thing);
	}
	// A brought thing 50 metres away wins over another at 5; the others matter only when none of
	// the brought ones is left.
	return MissionNavigator::Nearest(brought.empty() ? others : brought);
}

}  // namespace game
