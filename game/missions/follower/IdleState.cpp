/*
 * Lets the fan stand and make room for the player. For the first second _dis keeps its old value;
 * after that it is measured anew, and can send the fan off to follow.
 */
#include "game/missions/follower/IdleState.h"

#include "engine/base/Clock.h"
#include "game/missions/MissionsInitializer.h"
#include "game/missions/follower/NpcFollower.h"

namespace game {

void IdleState::OnEnter() {
	fan_.SetAgentOn(false);
	fan_.SetWalkingAnimation(false);
	fan_.SetRunningAnimation(false);
	cooldown = 0;
	const auto& missions = MissionsInitializer::Instance;
	// With no mission set up there is nothing to film.
	if (!missions || missions->initializedMissions.empty()) fan_.SetFilming(0);
}

void IdleState::OnUpdate() {
	constexpr float rest = 1;  // second before it cares again where the player is
	fan_.GiveWay();
	cooldown += engine::Clock::Delta();
	if (cooldown < rest) return;
	fan_.LookAtPlayer();
	fan_.MeasureDistance();
}

}  // namespace game
