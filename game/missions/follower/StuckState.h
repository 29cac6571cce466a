#pragma once

#include "game/missions/follower/FollowerState.h"

namespace game {

// Catches up in leaps with a player who is far away.
class StuckState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnEnter() override;
	void OnUpdate() override;
	void OnExit() override;

private:
	void UnStuck();
};

}  // namespace game
