#pragma once

#include "game/missions/follower/FollowerState.h"

namespace game {

// Goes after the player, as fast as they do.
class FollowState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnUpdate() override;

private:
	float _walkSpeed = 4;  // m/s
	float _runSpeed = 7;
	float _moveSpeed = 3;
};

}  // namespace game
