/*
 * Picks the actions that suit a sitting or a standing place, and can show a preview person there.
 * That person comes from NpcsManager and is seated by the location around the slot.
 */
#include "game/npc/crowd/NPCSlot.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/ActionLists.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/NpcsManager.h"

namespace game {

REGISTER_COMPONENT(NPCSlot);

std::span<const NpcAction> NPCSlot::GetActions() const {
	if (ShouldSit) return ActionLists::NpcSittingActions;
	return ActionLists::NpcStandingActions;
}

void NPCSlot::ShowNPCPreview() {
	auto* location = Owner().GetInParents<Location>();
	if (taken || !location) return;
	preview_ = &NpcsManager::Instance()->SpawnNPC(location->GetSpecificSlot(id));
	location->Seat(*preview_, *this);
	preview_->OnNpcReleased.Add(this, &NPCSlot::ForgetPreview);
}

void NPCSlot::DestroyNPCPreview() {
	// The reference is not cleared here; ForgetPreview does that when the release is reported.
	if (preview_) preview_->ForceRelease();
}

void NPCSlot::ForgetPreview(NpcController* npc) {
	npc->OnNpcReleased.Remove(this, &NPCSlot::ForgetPreview);
	preview_ = nullptr;
}

}  // namespace game
