/*
 * Plays out what happens to a person: falls, slides, bubbles, cheering and waiting. Most tasks set
 * something off in Begin through the controller, the animator or the moods, and Tick merely
 * watches a timer, a distance or an effect. Lying down and getting up are a pair that shares the
 * animator's Dead flag and the collider. The last two methods serve the tree itself: one draws a
 * random child, the other resets a waiting task.
 */
#include "game/npc/tasks/Reactions.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/behaviour/BehaviourTree.h"
#include "engine/behaviour/CommonTasks.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/CapsuleCollider.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/Effect.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcScares.h"

namespace game::tree {

REGISTER_TREE_TASK(BehaviorTree_ResetEvent);
REGISTER_TREE_TASK(CheerForPlayer);
REGISTER_TREE_TASK(CoolOff);
REGISTER_TREE_TASK(Emote);
REGISTER_TREE_TASK(GetUp);
REGISTER_TREE_TASK(KnockedDown);
REGISTER_TREE_TASK(NPCAnimEvaluate);
REGISTER_TREE_TASK(NPCEvaluate);
REGISTER_TREE_TASK(NPC_CowardState);
REGISTER_TREE_TASK(NpcHitReaction);
REGISTER_TREE_TASK(PlayAnimationEmote);
REGISTER_TREE_TASK(PlayerSelfieCheck);
REGISTER_TREE_TASK(ReactionEmoji);
REGISTER_TREE_TASK(ResetNPCState);
REGISTER_TREE_TASK(SetFallAnimIdle);
REGISTER_TREE_TASK(SetKnocked);
REGISTER_TREE_TASK(SetNpcAction);
REGISTER_TREE_TASK(Slip);
REGISTER_TREE_TASK(StopEmote);
REGISTER_TREE_TASK(WaitActiveEffect);

using engine::Clock;
using engine::TaskStatus;
using Parameters = ConstStrings::AnimatorStrings;

// --- down and up again

void KnockedDown::Begin() {
	knockedTimer_ = kncokedTime;
	Gait().StopMovement();
	Npc().Activity->AssigningRole();
	Npc().animator->SetBool(Parameters::Dead, true);
	// There is no End to undo this: the collider stays off and Dead stays set until GetUp runs.
	Npc().npcCollider->SetEnabled(false);
}

TaskStatus KnockedDown::Tick() {
	knockedTimer_ -= Clock::Delta();
	return knockedTimer_ <= 0 ? TaskStatus::Success : TaskStatus::Running;
}

void Slip::Begin() {
	Gait().StopMovement();
	Npc().animator->SetTrigger(Parameters::Slip);
	slipTimer_ = slipDur;
}

TaskStatus Slip::Tick() {
	// Scaled by the frame time, so the slide is equally long at any frame rate.
	Gait().Push(Owner().Forward() * Gait().SlipSpeed() * Clock::Delta());
	slipTimer_ -= Clock::Delta();
	return slipTimer_ <= 0 ? TaskStatus::Success : TaskStatus::Running;
}

void Slip::End() {
	Npc().EndSlip();
	// Whoever walks about goes on from where the slide has ended.
	if (Npc().Activity->MainBehavior() != NPCBehavior::Patrolling) Npc().LeavePlace();
}

void GetUp::Begin() {
	Npc().animator->SetBool(Parameters::Dead, false);
	Npc().animator->SetBool(Parameters::RevivingUp, true);
	Npc().npcCollider->SetEnabled(true);
	// Keeps the turn about the vertical axis and drops any tilt, so the person stands upright.
	Owner().SetRotation(engine::FromEuler({0, engine::ToEuler(Owner().Rotation()).y, 0}));
}

// --- what one sees

void Emote::Begin() {
	if (Npc().Life().IsScared) emotion = Emotion::Scared;
	// Comes second, so anger wins over fear when both are set.
	if (Npc().Life().IsAngry) emotion = Emotion::Angry;
	Npc().Moods->PlayEmoji(emotion, factor);
}

void CheerForPlayer::Begin() {
	Npc().animator->SetBool(Parameters::Doing, true);
}

TaskStatus CheerForPlayer::Tick() {
	// Without a player the distance is huge, and the cheering ends at once.
	return PlayerDistance() < targetRange ? TaskStatus::Running : TaskStatus::Success;
}

void CheerForPlayer::End() {
	Npc().Activity->StopRoleAnimation();
}

// --- waiting

TaskStatus WaitActiveEffect::Tick() {
	Effect* effect = Npc().Scares->HeldBy();
	if (!effect) return TaskStatus::Success;
	if (effect->IsActive()) return TaskStatus::Running;
	// The effect is no longer active but still holds the person, so it is told to let go before
	// the tree moves on.
	effect->EndEffect(&Npc());
	return TaskStatus::Success;
}

TaskStatus PlayerSelfieCheck::Tick() {
	if (Npc().Company->IsInEvent() && !doneCheck_ && Npc().Company->CheckPlayerSelfie()) {
		doneCheck_ = true;
		Npc().Company->SetInEvent(false);
	}
	// Never finishes by itself; the tree has to break it off.
	return TaskStatus::Running;
}

// --- the tree itself

void NpcHitReaction::ConditionalAborted(int) {
	done_ = false;
	childrenExecutionOrder_.resize(static_cast<std::size_t>(ChildCount()));
	// Numbers the children 0, 1, 2 and so on, then shuffles them; CurrentChild takes the last. An
	// order of 2, 0, 1 runs child 1. Until this method has filled the list, CanExecute refuses.
	std::iota(childrenExecutionOrder_.begin(), childrenExecutionOrder_.end(), 0);
	engine::Random::Shuffle(childrenExecutionOrder_);
}

void BehaviorTree_ResetEvent::Begin() {
	// A name that fits no such task is passed over without effect.
	if (auto* waiting = Tree().Find<engine::tree::HasReceivedEvent>(node)) waiting->End();
}

}  // namespace game::tree
