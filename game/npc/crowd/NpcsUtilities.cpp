#include "game/npc/crowd/NpcsUtilities.h"

#include "engine/navigation/NavAgent.h"
#include "game/npc/NpcUtilRole.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/mood/NpcAggro.h"

namespace game {

void NpcsUtilities::SetNpcPostInteractionRole(NpcController& npc, const NpcRole& role) {
	std::make_shared<NpcUtilRole>(npc, role)->Apply();
}

void NpcsUtilities::SetupPatrollingNpc(NpcController& npc, int pathIndex, NpcAction walkingAction) {
	Path& path = npc.currentLocation->GetSpecificPath(pathIndex);
	npc.SetPatrolPath(&path);
	npc.StartPoint = path.startingPoint();
	npc.Agent->Warp(npc.StartPoint);
	npc.mainBehavior = NPCBehavior::Patrolling;
	npc.activeAction = walkingAction;
	npc.Get<SwapRole>()->SetWalkAniamtion(walkingAction);
	npc.RevaluateState();
	npc.EvaluateAnim();
}

void NpcsUtilities::CheckAndDisableHaterBehavior(NpcController& npc) {
	if (npc.roleSpecific != RoleSpecificNpc::Hater) return;
	if (auto* aggro = npc.Owner().GetInChildren<NpcAggro>(true)) aggro->canAttack = false;
}

}  // namespace game
