#include "game/missions/tasks/InteractableEffectTask.h"

#include "game/core/events/EventData.h"

namespace game {

GEvent InteractableEffectTask::Counted() const {
	return interactableType == InteractableType::Boombox ? GEvent::NpcDance : GEvent::NpcEffectedByInteractable;
}

bool InteractableEffectTask::IsMeant(const EventData& event) const {
	return event.intData == static_cast<int>(interactableType);
}

}  // namespace game
