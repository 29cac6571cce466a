/*
 * Brings the fan within reach of the player, holds up its hand for some seconds and ends the
 * meeting well or badly. Offer starts the count and shows the interactable, whose use sets
 * IsHighFiveSuccess. From then on the fan corrects its distance until the hands can meet. Both
 * endings set highfiveEnded, which lets the state machine go on to idle, and OnExit clears it.
 */
#include "game/missions/follower/HighFiveState.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "game/core/ConstStrings.h"
#include "game/missions/follower/FollowerInteractable.h"
#include "game/missions/follower/NpcFollower.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/player/PlayerControllor.h"

namespace game {

using Parameter = ConstStrings::AnimatorStrings;

// Where two hands meet: metres between the two people.
constexpr float Nearest = 0.6f;
// At 0.7 metres the hands meet; at 0.5 the fan steps away and at 0.9 it comes nearer.
constexpr float Farthest = 0.8f;

void HighFiveState::OnEnter() {
	fan_.SetFilming(0);
	fan_.HidePhone();
	if (fan_._dis < highFiveRange) Offer();
}

void HighFiveState::Offer() {
	fan_.SetWalkingAnimation(false);
	fan_.animator->SetTrigger(Parameter::FollowerHighfive);
	fan_.followerInteractable->Owner().SetActive(true);
	isInRange = true;
	time = 0;
}

void HighFiveState::OnUpdate() {
	// The state may hold for some updates after its end, and must not trigger a second one.
	if (fan_.highfiveEnded) return;
	if (!isInRange) {
		MoveTowardPlayer();
		if (fan_._dis < highFiveRange) Offer();
		return;
	}
	time += engine::Clock::Delta();
	if (fan_.animator->GetBool(Parameter::IsHighFiveSuccess)) {
		if (fan_._dis > Nearest && fan_._dis < Farthest) {
			fan_.FacePlayer();
			fan_.Player->PlayInteraction(fan_.Owner());
			fan_.emoji->currentEmotion = Emotion::Cool;
			return TriggerHighFive();
		}
		fan_._dis <= Nearest ? MoveAwayFromPlayer() : MoveTowardPlayer();
	}
	// The count also runs while the distance is put right, so an accepted hand can still come too
	// late.
	if (time >= waitTime) {
		fan_.emoji->currentEmotion = Emotion::Angry;
		TriggerHighFiveFailure();
	}
}

void HighFiveState::OnExit() {
	// OnEnter doesn't reset this, and the next visit has to begin with coming near again.
	isInRange = false;
	fan_.highfiveEnded = false;
}

void HighFiveState::MoveTowardPlayer() {
	fan_.LookAtPlayer();
	fan_.SetWalkingAnimation(true);
	fan_.SetRunningAnimation(false);
	fan_.WalkOn(_moveSpeed);
	fan_.MeasureDistance();
}

void HighFiveState::MoveAwayFromPlayer() {
	engine::Object& object = fan_.Owner();
	// The fan turns to where the player is looking, which leads away from a player who faces it.
	const glm::quat away = engine::LookRotation(fan_.Player->Owner().Forward() * glm::vec3(1, 0, 1));
	object.SetRotation(glm::slerp(object.Rotation(), away, std::min(1.f, _rotSpeed * engine::Clock::Delta())));
	fan_.WalkOn(_moveSpeed);
	fan_.MeasureDistance();
}

void HighFiveState::TriggerHighFive() {
	fan_.highfiveEnded = true;
	// While this is set, the state machine keeps choosing the high five over idle. After a failure
	// it is left to FailHighFiveState.
	fan_.missionEnded = false;
	fan_.SetWalkingAnimation(false);  // it may have come a step nearer
	fan_.animator->SetTrigger(Parameter::HighFiveCondition);
	fan_.followerInteractable->Owner().SetActive(false);
	fan_.CompleteHighFiveState();
}

void HighFiveState::TriggerHighFiveFailure() {
	fan_.highfiveEnded = true;
	fan_.animator->SetTrigger(Parameter::HighFiveCondition);
	fan_.followerInteractable->Owner().SetActive(false);
	fan_.FailHighFiveState();
}

}  // namespace game
