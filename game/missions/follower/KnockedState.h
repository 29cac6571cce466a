#pragma once

#include "game/missions/follower/FollowerState.h"

namespace game {

// Lies on the ground and swears.
class KnockedState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnEnter() override;
	void OnExit() override;
};

}  // namespace game
