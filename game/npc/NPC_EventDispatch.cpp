/*
 * Listens to the NpcController on the same object and passes its blows and slips on to the global
 * event system, with the person's id, area and action.
 */
#include "game/npc/NPC_EventDispatch.h"

#include "engine/scene/ClassInfo.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ITarget.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"

namespace game {

REGISTER_COMPONENT(NPC_EventDispatch);

void NPC_EventDispatch::Enabled() {
	_controller = Get<NpcController>();
	_controller->OnDamaged.Add(this, &NPC_EventDispatch::TellKnocked);
	_controller->OnSlip.Add(this, &NPC_EventDispatch::TellSlip);
}
// Undoes what Enabled added, so that a body switched off and on again doesn't report each blow
// twice.
void NPC_EventDispatch::Disabled() {
	_controller->OnDamaged.Remove(this, &NPC_EventDispatch::TellKnocked);
	_controller->OnSlip.Remove(this, &NPC_EventDispatch::TellSlip);
}

// A blow counts only if the attacker carries an ITarget; others go unreported.
void NPC_EventDispatch::TellKnocked(engine::Object* attacker) {
	if (!attacker || !attacker->Get<ITarget>() || !GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->CallEvent(GEvent::NpcKnocked, {.intData = static_cast<int>(GEvent::NpcKnocked),
																.stringData = _controller->Life().npcId,
																.npcController = _controller,
																.area = _controller->Life().area,
																.subRole = _controller->Activity->ActiveAction()});
}

// A slip has no attacker to check. The action sent is the person's own, even while an override is
// in force.
void NPC_EventDispatch::TellSlip() {
	if (!GlobalEventSystem::Instance) return;
	GlobalEventSystem::Instance->CallEvent(GEvent::NpcSlip, {.intData = static_cast<int>(GEvent::NpcSlip),
															 .stringData = _controller->Life().npcId,
															 .npcController = _controller,
															 .area = _controller->Life().area,
															 .subRole = _controller->Activity->ActiveAction()});
}

}  // namespace game
