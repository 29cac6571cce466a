#pragma once

#include "game/missions/follower/FollowerState.h"

namespace game {

// Slides a little, lies, and gets up again.
class SlipState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnEnter() override;
	void OnUpdate() override;
	void OnExit() override;

private:
	static constexpr float slipSpeed = 3;  // m/s
	float slippingDuration = 0;            // seconds, all of them
	float fallTimer = 0;
	float standupTimer = 0;
	bool isStandingUp = false;
};

}  // namespace game
