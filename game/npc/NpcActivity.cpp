/*
 * Keeps a person's own behaviour and action beside overrides that win while they aren't None, and
 * turns the result into clips, a held item and animator flags. EvaluateAnim does the turning: it
 * stops what is shown, dresses the animator for the current pair, and begins after a random pause.
 * Setting a role or an override through the plain setters changes only the data, and shows once
 * EvaluateAnim runs.
 */
#include "game/npc/NpcActivity.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcController.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/look/NpcItemHandler.h"

namespace game {

REGISTER_COMPONENT(NpcActivity);

using engine::Random;
using Parameters = ConstStrings::AnimatorStrings;

void NpcActivity::Created() {
	npc_ = Get<NpcController>();
	animator = Owner().GetInChildren<engine::Animator>(true);
	_swapRole = Get<SwapRole>();
	_npcItemHandler = Get<NpcItemHandler>();
	if (behaviorOverride != NPCBehavior::None) mainBehavior = behaviorOverride;
}

bool NpcActivity::WalksAbout() const {
	const NPCBehavior behavior = CurrentBehavior();
	return behavior == NPCBehavior::Patrolling || behavior == NPCBehavior::FollowPath ||
		   behavior == NPCBehavior::FollowPlayer;
}

void NpcActivity::Reset() {
	TakeRole(NPCBehavior::Idle, NpcAction::None);
	// A pause cut off by the end of a life leaves isEvaluateAnim set, so the next life has to
	// clear it here.
	isSitting_ = isEvaluateAnim = false;
}

void NpcActivity::TakeRole(NPCBehavior behavior, NpcAction action) {
	mainBehavior = behavior;
	activeAction = action;
	Override(NPCBehavior::None, NpcAction::None);
}

void NpcActivity::TakeSeat(bool sits) {
	isSitting_ = sits;
	mainBehavior = sits ? NPCBehavior::Sitting : NPCBehavior::Idle;
}

void NpcActivity::Override(NPCBehavior behavior, NpcAction action) {
	behaviorOverride = behavior;
	actionOverrRide = action;
}

void NpcActivity::SetActionOveride(NpcAction npcAction) {
	actionOverrRide = npcAction;
	EvaluateAnim();
}

// --- as one sees it

engine::Task<> NpcActivity::EvaluateAnim() {
	// ForceRelease raises this number. A pause begun in life 4 that wakes in life 5 ends without
	// touching the animator, which may serve somebody else by then.
	const int life = npc_->Life().number;
	animator->SetBool(Parameters::Walking, false);
	StopRoleAnimation();
	SetRelevantAnim();
	// Somebody who fights or flees isn't made to sit down.
	if (isSitting_ && npc_->Life().CurrentGoal == NPCGoal::None) SetStandingAnim();
	isEvaluateAnim = true;
	// So that a crowd doesn't move in step.
	co_await engine::Milliseconds(Random::Inclusive(100, 1000));
	if (life != npc_->Life().number) co_return;
	isEvaluateAnim = false;
	if (npc_->Company->IsAlone())
		animator->SetBool(Parameters::Doing, true);
	else
		npc_->Company->BackToActivity();
}

void NpcActivity::SetRelevantAnim() {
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

void NpcActivity::AssigningRole() {
	StopRoleAnimation();
	HideHeldItem();
}

void NpcActivity::StopRoleAnimation() {
	animator->SetBool(Parameters::Doing, false);
}

void NpcActivity::HideHeldItem() {
	if (ObjectToHold) ObjectToHold->SetActive(false);
}

void NpcActivity::ResetState() {
	animator->SetBool(Parameters::Doing, false);
	animator->SetBool(Parameters::Sitting, false);
}

// Despite the name it works both ways: the animator sits or stands as isSitting_ says.
void NpcActivity::SetStandingAnim() {
	animator->SetBool(Parameters::Sitting, isSitting_);
}

// Borrows the clips of a behaviour without taking it on; the person's own behaviour and the
// override stay as they are.
void NpcActivity::SetFallAnimForBehavior(NPCBehavior behavior) {
	_swapRole->SetMainAnimationClips(behavior);
	_swapRole->OverrideFallAnimationsClip(false);
}

}  // namespace game
