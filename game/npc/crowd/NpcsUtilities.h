#pragma once

#include "game/npc/NpcRole.h"

namespace game {

class NpcController;

// What missions do to people whom they have borrowed from the crowd.
struct NpcsUtilities {
	// At once, or as soon as the person has no goal any more.
	static void SetNpcPostInteractionRole(NpcController& npc, const NpcRole& role);
	// Onto a path of the location where the person is.
	static void SetupPatrollingNpc(NpcController& npc, int pathIndex, NpcAction walkingAction);
	static void CheckAndDisableHaterBehavior(NpcController& npc);
};

}  // namespace game
