#pragma once

#include "game/missions/follower/FollowerState.h"

namespace game {

// Comes for a high five after a mission, and is hurt when there is none.
class HighFiveState : public FollowerState {
public:
	using FollowerState::FollowerState;
	void OnEnter() override;
	void OnUpdate() override;
	void OnExit() override;

private:
	void MoveTowardPlayer();
	void MoveAwayFromPlayer();
	void Offer();
	void TriggerHighFive();
	void TriggerHighFiveFailure();

	bool isInRange = false;
	float time = 0;           // seconds that the hand is up
	float waitTime = 5;       // seconds
	float highFiveRange = 2;  // metres
	float _moveSpeed = 4;     // m/s
	float _rotSpeed = 3;      // a second, of the way to the right direction
};

}  // namespace game
