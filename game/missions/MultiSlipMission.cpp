/*
 * Counts slips and raises MultiNpcSlip once npcToSlip is reached, until Forget clears the count.
 */
#include "game/missions/MultiSlipMission.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(MultiSlipMission);

void MultiSlipMission::Started() {
	Mission::Started();
	GlobalEventSystem::Instance->Listen(GEvent::NpcSlip, this, &MultiSlipMission::OnNpcSlip);
}

void MultiSlipMission::OnNpcSlip() {
	// With npcToSlip at 2 the first slip is silent and the second raises the event.
	if (++npcSliped >= npcToSlip)
		GlobalEventSystem::Instance->CallEvent(GEvent::MultiNpcSlip,
											   {.intData = static_cast<int>(GEvent::MultiNpcSlip)});
	Later(timeWindow, &MultiSlipMission::Forget);
}

}  // namespace game
