#pragma once

#include "game/missions/follower/FollowerState.h"

namespace game {

// Stands by and keeps an eye on the player.
class IdleState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnEnter() override;
	void OnUpdate() override;

private:
	float cooldown = 0;  // seconds that it stands
};

}  // namespace game
