/*
 * Listens for NpcKnocked once the mission has started and raises HitRole when the event's subRole
 * equals targetRole. Other knocks are dropped.
 */
#include "game/missions/RoleMission.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(RoleMission);

void RoleMission::Started() {
	Mission::Started();
	GlobalEventSystem::Instance->Listen(GEvent::NpcKnocked, this, &RoleMission::OnNpcKnocked);
}

void RoleMission::OnNpcKnocked(const EventData& event) {
	if (event.subRole != targetRole) return;
	GlobalEventSystem::Instance->CallEvent(GEvent::HitRole, {.intData = static_cast<int>(GEvent::HitRole)});
}

}  // namespace game
