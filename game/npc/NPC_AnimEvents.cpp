/*
 * Hands the calls that animation clips make on to the NpcController among the parents, which must
 * be found before the first of them arrives.
 */
#include "game/npc/NPC_AnimEvents.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"

namespace game {

REGISTER_COMPONENT(NPC_AnimEvents);

void NPC_AnimEvents::Created() {
	_npcController = Owner().GetInParents<NpcController>();
}
void NPC_AnimEvents::ActivateHitBox() {
	_npcController->ActivateHitBox();
}
void NPC_AnimEvents::DeactivateHitBox() {
	_npcController->DeactivateHitBox();
}
void NPC_AnimEvents::PlayPunchSound() {
	_npcController->OnSoundEmitted(Sounds::NpcPunchMotion);
}

}  // namespace game
