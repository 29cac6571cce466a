#include "game/npc/crowd/NPCSlot.h"

#include "engine/scene/ClassInfo.h"
#include "game/npc/ActionLists.h"

namespace game {

REGISTER_COMPONENT(NPCSlot);

std::span<const NpcAction> NPCSlot::GetActions() const {
	if (ShouldSit) return ActionLists::NpcSittingActions;
	return ActionLists::NpcStandingActions;
}

}  // namespace game
