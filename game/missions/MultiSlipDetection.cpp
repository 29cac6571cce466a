/*
 * Answers each NpcSlip with a MultiNpcSlip while IsRunning holds, so that one slip is enough for
 * whatever listens for several.
 */
#include "game/missions/MultiSlipDetection.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"

namespace game {

REGISTER_COMPONENT(MultiSlipDetection);

void MultiSlipDetection::Started() {
	GlobalEventSystem::Instance->Listen(GEvent::NpcSlip, this, &MultiSlipDetection::OnNpcSlip);
}

void MultiSlipDetection::OnNpcSlip() {
	if (IsRunning())
		GlobalEventSystem::Instance->CallEvent(GEvent::MultiNpcSlip,
											   {.intData = static_cast<int>(GEvent::MultiNpcSlip)});
}

}  // namespace game
