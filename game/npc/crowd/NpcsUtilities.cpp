/*
 * Each call changes one person who already exists, and nothing is kept here between calls.
 */
#include "game/npc/crowd/NpcsUtilities.h"

#include "engine/navigation/NavAgent.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcUtilRole.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/mood/NpcAggro.h"

namespace game {

void NpcsUtilities::SetNpcPostInteractionRole(NpcController& npc, const NpcRole& role) {
	std::make_shared<NpcUtilRole>(npc, role)->Apply();
}

void NpcsUtilities::SetupPatrollingNpc(NpcController& npc, int pathIndex, NpcAction walkingAction) {
	// The person must already be in a location, since the path is looked up there by its index.
	Path& path = npc.Life().currentLocation->GetSpecificPath(pathIndex);
	npc.SetPatrolPath(&path);
	npc.PutAt(path.startingPoint(), npc.Owner().Rotation());
	npc.Activity->SetMainBehavior(NPCBehavior::Patrolling);
	npc.Activity->SetAction(walkingAction);
	// Passing the action, not a happiness number, picks a walking clip made for that action and
	// sets the walking speeds with it.
	npc.Get<SwapRole>()->SetWalkAniamtion(walkingAction);
	npc.RevaluateState();
	npc.Activity->EvaluateAnim();
}

void NpcsUtilities::CheckAndDisableHaterBehavior(NpcController& npc) {
	if (npc.roleSpecific != RoleSpecificNpc::Hater) return;
	if (auto* aggro = npc.Owner().GetInChildren<NpcAggro>(true)) aggro->canAttack = false;
}

}  // namespace game
