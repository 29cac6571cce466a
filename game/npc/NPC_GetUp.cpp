/*
 * On the way out of its animator state, ends the person's invincibility and switches off the hit
 * box, even if the clip was cut short.
 */
#include "game/npc/NPC_GetUp.h"

#include "engine/animation/Animator.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcController.h"

namespace game {

REGISTER_STATE_BEHAVIOUR(NPC_GetUp);

void NPC_GetUp::Left(engine::Animator& animator) const {
	animator.SetBool(ConstStrings::AnimatorStrings::RevivingUp, false);
	auto* npc = animator.Owner().GetInParents<NpcController>();
	if (!npc) return;
	npc->SetInvincible(false);
	npc->DeactivateHitBox();
}

}  // namespace game
