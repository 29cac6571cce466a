/*
 * Takes a person to the player, in anger or in friendship, and strikes. The chase and the friendly
 * walk share one pattern: Begin sends the agent off at a run, Tick counts a timer down and sends
 * it to the player's new position when that runs out, and End stops the movement. Attack moves
 * nobody; it raises animator flags and waits for one of them to fall.
 */
#include "game/npc/tasks/Chase.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/navigation/NavAgent.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcAnimatorStrings.h"

namespace game::tree {

REGISTER_TREE_TASK(Attack);
REGISTER_TREE_TASK(ChasePlayer);
REGISTER_TREE_TASK(FollowPlayer);

using engine::Clock;
using engine::TaskStatus;
using Parameters = ConstStrings::AnimatorStrings;

namespace {

constexpr const char* Attacking = NpcAnimatorStrings::Attacking;

// Fewer than two corners make a length of 0, which no chase limit rejects.
float LengthOf(const std::vector<glm::vec3>& corners) {
	float length = 0;
	for (std::size_t i = 1; i < corners.size(); ++i) length += glm::distance(corners[i - 1], corners[i]);
	return length;
}

}  // namespace

// --- after somebody who has hit it

void ChasePlayer::Begin() {
	if (PlayerDistance() > Gait().MaxChaseDis()) {
		GiveUp();
		return;
	}
	timer_ = reEvaluateTime;
	Npc().LeavePlace();
	Gait().Agent->ResetPath();
	Gait().SetDestination(PlayerPosition());
	Gait().SetToRun();
}

TaskStatus ChasePlayer::Tick() {
	if (!Npc().Life().IsAngry) return TaskStatus::Failure;
	timer_ -= Clock::Delta();
	// The timer runs on meanwhile, but the corners are measured only once the search for a path
	// has ended.
	if (Gait().Agent->PathPending()) return TaskStatus::Running;
	// Measured along the path: a player 5 m off behind a long wall may be too far on foot.
	if (LengthOf(Gait().Agent->Corners()) > Gait().MaxChaseDis()) return GiveUp();
	if (PlayerDistance() < attackRange) return TaskStatus::Success;
	if (timer_ > 0) return TaskStatus::Running;
	timer_ = reEvaluateTime;
	if (!NpcGait::ValidPosition(PlayerPosition())) return GiveUp();
	Gait().Agent->SetDestination(PlayerPosition());
	return TaskStatus::Running;
}

void ChasePlayer::End() {
	Gait().SetNormalSpeed();
	Gait().StopMovement();
}

TaskStatus ChasePlayer::GiveUp() {
	Npc().SetAggroState(false);
	Npc().EvaluateState();
	return TaskStatus::Failure;
}

void Attack::Begin() {
	Npc().animator->SetBool(Attacking, true);
	Npc().animator->SetBool(Parameters::Attacking, true);
}

// Nothing in here lowers the flag before End, so success comes when something outside the task
// does.
TaskStatus Attack::Tick() {
	return Npc().animator->GetBool(Attacking) ? TaskStatus::Running : TaskStatus::Success;
}

// A blow that something else has broken off must not be struck later.
void Attack::End() {
	Npc().animator->SetBool(Attacking, false);
	Npc().animator->SetBool(Parameters::Attacking, false);
	Npc().DeactivateHitBox();
}

// --- with somebody whom it likes

void FollowPlayer::Begin() {
	timer_ = reEvaluateTime;
	Gait().Agent->ResetPath();
	Npc().Activity->StopRoleAnimation();
	Gait().SetDestination(PlayerPosition());
	Gait().SetToRun();
}

TaskStatus FollowPlayer::Tick() {
	timer_ -= Clock::Delta();
	if (Gait().Agent->PathPending()) return TaskStatus::Running;
	if (PlayerDistance() <= Reach()) return TaskStatus::Success;
	if (timer_ <= 0) {
		timer_ = reEvaluateTime;
		if (NpcGait::ValidPosition(PlayerPosition())) {
			Gait().Agent->SetDestination(PlayerPosition());
			return TaskStatus::Running;
		}
	}
	// Also reached when the timer has run out but the player stands at no valid position; the old
	// destination then stays.
	return Npc().Activity->CurrentBehavior() == NPCBehavior::FollowPlayer ? TaskStatus::Running : TaskStatus::Failure;
}

void FollowPlayer::End() {
	Gait().StopMovement();
}

}  // namespace game::tree
