/*
 * Picks the event to count by the kind of thing, and accepts it only if the number it carries is
 * that same kind. A boom box counts dancers; every other kind shares one general event, which is
 * why the number has to be compared.
 */
#include "game/missions/tasks/InteractableEffectTask.h"

#include "engine/scene/World.h"
#include "game/core/events/EventData.h"
#include "game/world/props/InteractableProps.h"

namespace game {

GEvent InteractableEffectTask::Counted() const {
	return interactableType == InteractableType::Boombox ? GEvent::NpcDance : GEvent::NpcEffectedByInteractable;
}

bool InteractableEffectTask::IsMeant(const EventData& event) const {
	return event.intData == static_cast<int>(interactableType);
}

engine::Object* InteractableEffectTask::NextThing() const {
	const std::vector<engine::Object*> people = WhoCounts(*this);
	engine::Object* nearest = nullptr;
	float least = 0;
	for (InteractableProps* props : engine::World::Current().FindAll<InteractableProps>()) {
		if (props->interactableType != interactableType) continue;
		for (const engine::Object* person : people) {
			const float away = glm::distance(props->Owner().Position(), person->Position());
			// The first pair is taken at any distance, because nearest is still null. Without
			// people or fitting things it stays null.
			if (!nearest || away < least) nearest = &props->Owner(), least = away;
		}
	}
	return nearest;
}

}  // namespace game
