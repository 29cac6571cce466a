/*
 * Lists the actions that suit a role's behaviour; those other than patrolling and sitting share
 * the standing list.
 */
#include "game/npc/NpcRole.h"

#include "game/npc/ActionLists.h"

namespace game {

std::span<const NpcAction> NpcRole::NpcActions() const {
	switch (state) {
		case NPCBehavior::Patrolling: return ActionLists::NpcPatrollingAction;
		case NPCBehavior::Sitting: return ActionLists::NpcSittingActions;
		default: return ActionLists::NpcStandingActions;
	}
}

}  // namespace game
