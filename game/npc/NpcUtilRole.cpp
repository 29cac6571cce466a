#include "game/npc/NpcUtilRole.h"

#include "game/npc/NpcActivity.h"

namespace game {

void NpcUtilRole::Apply() {
	if (TryAddRole()) return;
	// The handler keeps this alive until the role is on.
	_npc->OnGoalChanged.Add(this, [self = shared_from_this()](NPCGoal, NpcController* npc) {
		if (self->TryAddRole()) npc->OnGoalChanged.RemoveAll(self.get());
	});
}

bool NpcUtilRole::TryAddRole() {
	if (_npc->Life().CurrentGoal != NPCGoal::None) return false;
	ApplyRole();
	return true;
}

void NpcUtilRole::ApplyRole() {
	_npc->Activity->TakeRole(_roleToApply.state, _roleToApply.action);
	_npc->Activity->Override(_roleToApply.state, _roleToApply.action);
}

}  // namespace game
