/*
 * Plays a fall from slide to standing up with three timers that OnEnter sets afresh. OnUpdate
 * counts them down by the frame time and at last clears isSlipping on the follower.
 */
#include "game/missions/follower/SlipState.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/physics/CharacterMover.h"
#include "game/core/ConstStrings.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/NpcAnimatorStrings.h"
#include "game/npc/mood/EntityEmoji.h"

namespace game {

void SlipState::OnEnter() {
	slippingDuration = 0.25f;
	// Runs alongside the slide, not after it: 3 seconds from the slip, then 1.7 to stand, about
	// 4.7 in all.
	fallTimer = 3;
	standupTimer = 1.7f;
	isStandingUp = false;
	fan_.animator->SetTrigger(NpcAnimatorStrings::Fall);
	fan_.emoji->ShowEmoji(Emotion::Angry);
}

void SlipState::OnUpdate() {
	const float seconds = engine::Clock::Delta();
	if (isStandingUp) {
		standupTimer -= seconds;
		if (standupTimer <= 0) fan_.isSlipping = false;
		return;
	}
	fallTimer -= seconds;
	if (slippingDuration >= 0) {
		slippingDuration -= seconds;
		fan_.characterController->Move(fan_.Owner().Forward() * slipSpeed * seconds);
	}
	if (fallTimer > 0) return;
	isStandingUp = true;
	fan_.animator->SetBool(ConstStrings::AnimatorStrings::Dead, false);
}

void SlipState::OnExit() {
	fan_.emoji->HideEmoji();
}

}  // namespace game
