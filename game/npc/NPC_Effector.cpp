#include "game/npc/NPC_Effector.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"

namespace game {

REGISTER_COMPONENT(NPC_Effector);

void NPC_Effector::TriggerEntered(engine::Collider& other) {
	if (auto* npc = other.Get<NpcController>()) npc->Activity->SetActionOveride(actionOverride);
}
void NPC_Effector::TriggerLeft(engine::Collider& other) {
	// Whoever has left the street altogether is nobody's business any more.
	auto* npc = other.Get<NpcController>();
	if (npc && npc->IsActive()) npc->Activity->SetActionOveride(NpcAction::None);
}

}  // namespace game
