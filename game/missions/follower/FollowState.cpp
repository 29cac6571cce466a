/*
 * Turns and walks the fan after the player, then chooses the pace for the next update: running if
 * the player runs or is over 10 metres away.
 */
#include "game/missions/follower/FollowState.h"

#include "game/missions/follower/NpcFollower.h"
#include "game/player/PlayerControllor.h"

namespace game {

void FollowState::OnUpdate() {
	constexpr float leftBehind = 10;  // metres
	fan_.LookAtPlayer();
	fan_.WalkOn(_moveSpeed);
	const bool runs = fan_.Player->isRunning || fan_._dis > leftBehind;
	fan_.SetRunningAnimation(runs);
	fan_.SetWalkingAnimation(!runs);
	_moveSpeed = runs ? _runSpeed : _walkSpeed;
	fan_.MeasureDistance();
}

}  // namespace game
