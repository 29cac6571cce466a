/*
 * Chooses the clips and animator flags that show what a person does, and lets moods, water and
 * smells break in through behaviorOverride and actionOverrRide. A new action goes through
 * EvaluateAnim, which swaps the clips and brings the activity back after a random wait; a mood
 * arrives at StatsCheck and plays an extra clip through EvaluateAnimStat instead. The RunFrom
 * tasks hold a reaction for some seconds, then hand over to the state logic or the behaviour tree.
 * Each task here remembers life_ before it waits and gives up if it has changed.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/behaviour/BehaviourTree.h"
#include "engine/render/ParticleEffect.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/Effect.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/look/NpcItemHandler.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/npc/mood/Stats.h"
#include "game/sound/VFXManager.h"

// What a person is seen to be busy with, and how moods, water and smells interrupt it.
namespace game {

using engine::Random;
using Parameters = ConstStrings::AnimatorStrings;

// --- what it is busy with

void NpcController::StopRoleAnimation() {
	animator->SetBool(Parameters::Doing, false);
}

void NpcController::HideHeldItem() {
	if (ObjectToHold) ObjectToHold->SetActive(false);
}

void NpcController::AssigningRole() {
	StopRoleAnimation();
	HideHeldItem();
}

void NpcController::ResetState() {
	animator->SetBool(Parameters::Doing, false);
	animator->SetBool(Parameters::Sitting, false);
}

void NpcController::SetFallAnimForBehavior(NPCBehavior behavior) {
	_swapRole->SetMainAnimationClips(behavior);
	_swapRole->OverrideFallAnimationsClip(false);
}

void NpcController::SetStandingAnim() {
	animator->SetBool(Parameters::Sitting, IsSitting);
}

void NpcController::SetRelevantAnim() {
	_npcItemHandler->Release();
	_swapRole->SetMainAnimationClips(CurrentBehavior());
	_swapRole->OverrideRolesClip(CurrentAction());
	_npcItemHandler->LoadItem(CurrentAction());
	_swapRole->OverrideFallAnimationsClip(true);
	if (_useSpecificData)
		_swapRole->SetSprintlAnimationsClip(_sprintId);
	else
		_swapRole->RandomSprintAnimationsClip();
}

engine::Task<> NpcController::EvaluateAnim() {
	const int life = life_;
	animator->SetBool(Parameters::Walking, false);
	StopRoleAnimation();
	SetRelevantAnim();
	if (IsSitting && CurrentGoal == NPCGoal::None) SetStandingAnim();
	isEvaluateAnim = true;
	// So that a crowd doesn't move in step.
	co_await engine::Milliseconds(Random::Inclusive(100, 1000));
	// When life_ has moved on during the wait, the activity belongs to an earlier life and must
	// not start in this one.
	if (life != life_) co_return;
	isEvaluateAnim = false;
	// With companions the Doing flag is left to BackToActivity, which needs the whole group ready.
	if (relatedNPC.empty())
		animator->SetBool(Parameters::Doing, true);
	else
		BackToActivity();
}

void NpcController::SetActionOveride(NpcAction npcAction) {
	actionOverrRide = npcAction;
	// The task isn't awaited, so callers go on before its random wait is over.
	EvaluateAnim();
}

// --- moods

void NpcController::StatsCheck(Stat stat, bool isExtraState) {
	// Filters a mood that began or ended before acting on it. Someone seated in their place has a
	// new mood switched off again, someone knocked down ignores it, a special override switches
	// all moods off, and annoyance gives way to dancing. Only what gets past these tests reaches
	// the switch.
	bool active = false;
	if (!StatsCtrl->CheckIfStateIsActive(stat, active)) return;
	if (IsSitting && !IsOutOfPlace) {
		if (active) StatsCtrl->DeactivateStats(stat, true);
		return;
	}
	if (isKnocked && active) return;
	if (active && inSpecialOverride) return StatsCtrl->DeactivateAllStats(true);
	bool dances = false;
	StatsCtrl->CheckIfStateIsActive(Stat::Dance, dances);
	if (stat == Stat::Annoyed && dances) return StatsCtrl->DeactivateStats(Stat::Annoyed, false);
	if (active) StatsCtrl->DeactivateAllStats(stat, true);
	// EvaluateAnimStat reads this to tell starting the extra clip from ending it, so it has to be
	// set before the switch.
	inOverrideRole = isExtraState;
	switch (stat) {
		case Stat::Dance: HandleStat(active, NPCBehavior::Idle, NpcAction::Dancing, true); return EvaluateState();
		case Stat::Frustration:
			// The false makes EvaluateAnimStat return at once: frustration shows through the emote
			// and the emoji, not through an extra clip.
			HandleStat(active, NPCBehavior::Idle, NpcAction::Idle, false);
			if (!active) return;
			PlayEmote();
			return PlayEmoji(Emotion::Angry);
		case Stat::Annoyed:
			// Somebody already attacking or running away doesn't stop to shout.
			if (active && (CurrentGoal == NPCGoal::Attack || CurrentGoal == NPCGoal::RunAway)) return;
			HandleStat(active, NPCBehavior::Idle, NpcAction::Shouting, true);
			return PlaySurprisedAudio();
		case Stat::Clapping: return HandleClappingStat(active);
	}
}

void NpcController::HandleStat(bool active, NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState) {
	if (active)
		HandleStatActive(npcBehavior, npcAction, isExtraState);
	else
		HandleStatInActive(isExtraState);
}

void NpcController::HandleStatActive(NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState) {
	behaviorOverride = npcBehavior;
	actionOverrRide = npcAction;
	EvaluateAnimStat(isExtraState);
}

void NpcController::HandleStatInActive(bool isExtraState) {
	behaviorOverride = NPCBehavior::None;
	RevaluateState();
	actionOverrRide = NpcAction::None;
	EvaluateAnimStat(isExtraState);
}

void NpcController::SetActionOverideStat(NpcAction npcAction, bool isExtraState) {
	actionOverrRide = npcAction;
	EvaluateAnimStat(isExtraState);
}

void NpcController::HandleClappingStat(bool active) {
	if (active) {
		behaviorOverride = NPCBehavior::Idle;
		actionOverrRide = NpcAction::Clapping;
		// The goal has to go before EvaluateAnimStat, which does nothing while there is one.
		CurrentGoal = NPCGoal::None;
		EvaluateAnimStat(true);
		PlayEmoji(Emotion::Happy, 0.5f);
	} else {
		HandleStatInActive(true);
		IsAngry = IsScared = false;
		StopEmoji();
		EvaluateState();
	}
	RevaluateState();
}

// Starts or ends the extra clip of a mood, and only for a person without a goal. The clips are
// swapped before the trigger is set, so that the animator doesn't enter the state with the old
// ones.
void NpcController::EvaluateAnimStat(bool isExtraState) {
	if (!isExtraState || CurrentGoal != NPCGoal::None) return;
	if (inOverrideRole) {
		_swapRole->SetMainAnimationClips(CurrentBehavior());
		_swapRole->OverrideRolesClipExtra(CurrentAction());
		animator->SetTrigger(Parameters::StartExtra);
	} else {
		_swapRole->ReleaseOverrideRolesClipExtra();
		animator->SetTrigger(Parameters::ExitExtra);
	}
}

// --- water and smells

engine::Task<bool> NpcController::StandAndWaitIdle() {
	// Gets a seated person up and tells whether it was sitting, so that the caller can restore
	// IsSitting later. In the idle state both flags drop at once; otherwise only Doing drops, and
	// each frame is checked until the animator reaches gettingUpHash. True also comes back when
	// life_ changed during the wait, so callers compare life_ themselves before going on.
	if (!IsSitting) co_return false;
	const int life = life_;
	if (animator->IsIn(idleHash)) {
		ResetState();
	} else {
		StopRoleAnimation();
		while (life == life_ && !animator->IsIn(gettingUpHash)) co_await engine::NextFrame();
		if (life != life_) co_return true;
	}
	IsSitting = false;
	SetStandingAnim();
	co_return true;
}

// Shows panic for duration seconds, 3 giving a wait of 3000 ms, and comes out of it with IsScared
// set. Whoever was sitting counts as seated again before EvaluateState runs.
engine::Task<> NpcController::RunFromSprinkler(int duration) {
	const int life = life_;
	const bool wasSitting = co_await StandAndWaitIdle();
	if (life != life_) co_return;
	SetActionOveride(NpcAction::Panic);
	co_await engine::Milliseconds(duration * 1000);
	if (life != life_) co_return;
	actionOverrRide = NpcAction::None;
	IsSitting = wasSitting;
	StatsCtrl->DeactivateAllStats(true);
	IsScared = true;
	PlayEmoji(Emotion::Angry);
	PlayAudio(Emotion::Angry);
	EvaluateState();
	RevaluateState();
}

// Stops the person and shows npcAction for duration seconds, then sets the special override and
// leaves the next move to the behaviour tree's Emote event. An Invincible person doesn't react at
// all.
engine::Task<> NpcController::RunFromEffect(engine::Ref<Effect> sourceEffect, NpcAction npcAction, int duration,
											const engine::Template* vfx) {
	if (Invincible) co_return;
	const int life = life_;
	const bool wasSitting = co_await StandAndWaitIdle();
	if (life != life_) co_return;
	StopMovement();
	SetActionOveride(npcAction);
	co_await engine::Milliseconds(duration * 1000);
	if (life != life_) co_return;
	IsSitting = wasSitting;
	// An earlier effect still in force has to forget this person before sourceEffect replaces it,
	// as the pointer to it is lost then.
	if (effect && inSpecialOverride) effect->Forget(this);
	actionOverrRide = NpcAction::None;
	inSpecialOverride = true;
	StatsCtrl->DeactivateAllStats(true);
	effect = sourceEffect;
	AttachOnFoot(vfx);
	PlayAudio(Emotion::Angry);
	_behaviorTree->SendEvent("Emote");
}

// Unlike RunFromEffect, this keeps no effect and sends no event. After the reaction the person
// gets the FollowPath behaviour, with position as both start and target, set before the state is
// evaluated.
engine::Task<> NpcController::RunFromEffectTutorial(NpcAction npcAction, int duration, glm::vec3 position,
													const engine::Template* vfx) {
	const int life = life_;
	StopMovement();
	SetActionOveride(npcAction);
	PlayEmoji(Emotion::Disgust);
	co_await engine::Milliseconds(duration * 1000);
	if (life != life_) co_return;
	StopEmoji();
	StatsCtrl->DeactivateAllStats(true);
	inSpecialOverride = true;
	behaviorOverride = NPCBehavior::FollowPath;
	actionOverrRide = NpcAction::Idle;
	StartPoint = TargetPosition = position;
	EvaluateState();
	RevaluateState();
	AttachOnFoot(vfx);
}

// The particles hang at the person's own origin and are remembered in onFootVFX, through which
// EndEffect switches them off.
void NpcController::AttachOnFoot(const engine::Template* vfx) {
	if (!vfx || !VFXManager::Instance) return;
	engine::Object& effect = VFXManager::Instance->GetEffect(*vfx);
	effect.SetParent(&Owner(), false);
	effect.SetLocalPosition(glm::vec3(0));
	onFootVFX = effect.GetInChildren<engine::ParticleEffect>();
}

void NpcController::EndEffect() {
	StopEmoji();
	// From here on StatsCheck no longer turns new moods away on account of the special override.
	inSpecialOverride = false;
	if (onFootVFX) onFootVFX->Owner().SetActive(false);
	onFootVFX = nullptr;
	effect = nullptr;
}

}  // namespace game
