#include "game/npc/NpcUtilRole.h"

namespace game {

void NpcUtilRole::Apply() {
	if (TryAddRole()) return;
	// The handler keeps this alive until the role is on.
	_npc->OnGoalChanged.Add(this, [self = shared_from_this()](NPCGoal, NpcController* npc) {
		if (self->TryAddRole()) npc->OnGoalChanged.RemoveAll(self.get());
	});
}

bool NpcUtilRole::TryAddRole() {
	if (_npc->CurrentGoal != NPCGoal::None) return false;
	ApplyRole();
	return true;
}

void NpcUtilRole::ApplyRole() {
	_npc->mainBehavior = _npc->behaviorOverride = _roleToApply.state;
	_npc->activeAction = _npc->actionOverrRide = _roleToApply.action;
}

}  // namespace game
