/*
 * Answers the questions of distance that a tree asks about a person. Two of them measure to the
 * player through one shared helper, the third to any object, which it also hands on to the tree.
 */
#include "game/npc/tasks/Conditions.h"

#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"

namespace game::tree {

REGISTER_TREE_TASK(CanReachPlayer);
REGISTER_TREE_TASK(CheckNPCAction);
REGISTER_TREE_TASK(CheckNPCBehavior);
REGISTER_TREE_TASK(CheckNPCInEffect);
REGISTER_TREE_TASK(CheckNPCState);
REGISTER_TREE_TASK(DistanceCheck);
REGISTER_TREE_TASK(GotRunOver);
REGISTER_TREE_TASK(IsInGroup);
REGISTER_TREE_TASK(IsSlip);
REGISTER_TREE_TASK(OutOfPlace);
REGISTER_TREE_TASK(PlayerKnocked);
REGISTER_TREE_TASK(PlayerProtected);
REGISTER_TREE_TASK(WithinRange);

namespace {

// Without a player the answer is false, so callers may use the player after a true one.
bool IsPlayerWithin(const NpcController& npc, float metres) {
	return npc.Player && glm::distance(npc.Player->Position(), npc.Owner().Position()) < metres;
}

}  // namespace

bool CanReachPlayer::Holds(const NpcController& npc) {
	return IsPlayerWithin(npc, npc.Gait->MaxChaseDis()) && NpcGait::ValidPosition(npc.Player->Position());
}

bool DistanceCheck::Holds(const NpcController& npc) {
	// Without a player this holds when lessThan is false.
	return IsPlayerWithin(npc, targetRange) == lessThan;
}

bool WithinRange::Holds(const NpcController& npc) {
	if (npc.Moods->inOverrideRole) return false;
	engine::Object* target = targetObject.Get();
	// Height is left out: 3 m away and 10 m up counts as 3 m.
	const glm::vec3 way = target ? target->Position() - npc.Owner().Position() : glm::vec3(0);
	const bool isNear = target && glm::length(glm::vec2(way.x, way.z)) < viewDistance;
	returnedObject.Set(isNear ? target : nullptr);
	return isNear;
}

}  // namespace game::tree
