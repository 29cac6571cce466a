/*
 * Turns the touch of a fist's trigger into a blow, dealt in the name of the NpcController among
 * its parents.
 */
#include "game/npc/NPCPunch.h"

#include "engine/physics/CapsuleCollider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/player/Player_Hit.h"

namespace game {

REGISTER_COMPONENT(NPCPunch);

void NPCPunch::Created() {
	npcController = Owner().GetInParents<NpcController>();
	auto* body = npcController ? npcController->Get<engine::CapsuleCollider>() : nullptr;
	auto* hand = Get<engine::Collider>();
	// Keeps the fist from colliding with the body it hangs on.
	if (body && hand) body->Ignore(*hand);
}

void NPCPunch::TriggerEntered(engine::Collider& other) {
	if (!npcController || other.Owner().GetInParents<NpcController>() == npcController) return;
	if (auto* player = other.Owner().GetInParents<Player_Hit>())
		player->TakeHit(other.ClosestPoint(Owner().Position()), npcController->Life().npcId);
	// Not an alternative to the hit above: one object may get both.
	if (auto* hurt = other.Owner().Get<IDamagable>()) hurt->Damage(npcController->Owner());
}

}  // namespace game
