/*
 * Turns a person on the player once the player is within reach. Each frame compares the distance
 * until the attack begins; from then on attacks_ holds it, however far the player goes, until
 * Disable ends it.
 */
#include "game/npc/mood/NpcAggro.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/npc/NpcController.h"

namespace game {

REGISTER_COMPONENT(NpcAggro);

NpcAggro& NpcAggro::Of(engine::Object& npc) {
	auto* found = npc.GetInChildren<NpcAggro>(true);
	return found ? *found : npc.Add<NpcAggro>();
}

void NpcAggro::Started() {
	_npcController = Owner().GetInParents<NpcController>();
}

void NpcAggro::Frame() {
	if (!canAttack || attacks_ || !_npcController || !_npcController->Player) return;
	if (glm::distance(_npcController->Player->Position(), Owner().Position()) > radius_) return;
	// Set first, so the state is worked out once and not again every frame.
	attacks_ = true;
	_npcController->SetAggroState(true);
	_npcController->EvaluateState();
	_npcController->RevaluateState();
}

void NpcAggro::Disable() {
	canAttack = false;
	// Somebody who never attacked has no state to undo.
	if (!std::exchange(attacks_, false) || !_npcController) return;
	_npcController->SetAggroState(false);
	_npcController->EvaluateState();
	_npcController->RevaluateState();
}

}  // namespace game
