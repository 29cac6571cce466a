/*
 * Holds one person's life on the street and derives its goal from a few feelings. Blows and
 * setters change flags in life_, EvaluateState turns these into a goal, and RevaluateState has the
 * behaviour tree choose anew, so a change of feeling needs the two in that order. UpdateNPC drives
 * the parts and watches whether the person is seen. Release lets a person go when unseen and
 * without a goal, ForceRelease ends the life at once, and ResetNPC clears the body for another.
 */
#include "game/npc/NpcController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/behaviour/BehaviourTree.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/ITarget.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcCompany.h"
#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/NpcScares.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/NPC_Visibility.h"
#include "game/npc/crowd/Path.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/look/NpcItemHandler.h"
#include "game/npc/mood/PlayerEffector.h"
#include "game/npc/mood/Stats.h"

namespace game {

REGISTER_COMPONENT(NpcController);

using engine::Random;
using Parameters = ConstStrings::AnimatorStrings;

namespace {

constexpr int k_minBStateValue = 1;
constexpr int k_maxBstateValue = 10;

}  // namespace

void NpcController::Created() {
	Activity = Get<NpcActivity>();
	Company = Get<NpcCompany>();
	Gait = Get<NpcGait>();
	Moods = Get<NpcMoods>();
	Scares = Get<NpcScares>();
	npcCollider = Get<engine::CapsuleCollider>();
	animator = Owner().GetInChildren<engine::Animator>(true);
	_nPC_Visibility = Owner().GetInChildren<NPC_Visibility>(true);
	if (Player) SetPlayer(Player);
	// Belongs to the body: ResetNPC doesn't draw it again, so the walk chosen from it isn't tied
	// to one life.
	_happiness = Random::Inclusive(0, k_maxBstateValue);
	auto* clips = Get<SwapRole>();
	clips->Initialize();
	clips->SetWalkAniamtion(_happiness);  // until somebody wants another
}

void NpcController::Enabled() {
	Activity->AssigningRole();
}

// From 7 up the answer is yes and below 3 it is no. Between them each call draws anew, so ask once
// and keep the answer.
bool NpcController::IsBrave() const {
	return Aggressiveness >= 7 || (Aggressiveness >= 3 && Random::Below(100) > 50);
}

// --- where it belongs

void NpcController::SetPlace(Location* location, int slot) {
	life_.currentLocation = location;
	life_.area = location->area;
	life_.slot = slot;
}

void NpcController::SetPatrolPath(game::Path* path) {
	life_.Path = path;
}

void NpcController::SetHome(const glm::vec3& place, const glm::quat& rotation) {
	life_.StartPoint = place;
	life_.StartRotation = rotation;
}

// Home, body and agent move together, so that they agree on the place.
void NpcController::PutAt(const glm::vec3& place, const glm::quat& rotation) {
	SetHome(place, rotation);
	Owner().SetPose(place, rotation);
	Gait->Agent->Warp(place);
}

void NpcController::GoTo(const glm::vec3& place) {
	life_.TargetPosition = place;
	EvaluateState();
	RevaluateState();
}

// --- what drives it

void NpcController::SetPlayer(engine::Object* player) {
	Player = player;
	Get<engine::BehaviourTree>()->SetVariable("Player", Player);
}

bool NpcController::TargetKnocked() const {
	auto* target = Player ? Player->Get<ITarget>() : nullptr;
	return target && target->IsKnocked();
}

bool NpcController::TargetProtected() const {
	auto* target = Player ? Player->Get<ITarget>() : nullptr;
	return target && target->IsProtected();
}

// Home is noted only on the first departure. A second interruption on the way back leaves it
// alone, or the person would settle wherever that happened.
void NpcController::LeavePlace() {
	// Whoever walks about is at home wherever something comes between.
	if (Activity->MainBehavior() == NPCBehavior::Patrolling && !life_.IsOutOfPlace)
		SetHome(Owner().Position(), Owner().Rotation());
	life_.IsOutOfPlace = true;
}

// The goal stays as it was until EvaluateState runs.
void NpcController::CoolOff() {
	life_.IsAngry = false;
	Get<SwapRole>()->SetIdleOverride();
}

void NpcController::EvaluateState() {
	NPCGoal& goal = life_.CurrentGoal;
	// The order is the priority: somebody both angry and scared attacks, and goes home only when
	// neither holds.
	if (life_.IsAngry) {
		goal = NPCGoal::Attack;
		Get<SwapRole>()->SetAngryAnim();
	} else if (life_.IsScared) {
		goal = NPCGoal::RunAway;
	} else if (life_.IsOutOfPlace) {
		goal = NPCGoal::ReturnHome;
		Moods->StopFuming();
	} else {
		goal = NPCGoal::None;
	}
	// Called on each evaluation, even if the goal is the same as before.
	OnGoalChanged(goal, this);
}

void NpcController::RevaluateState() {
	Get<engine::BehaviourTree>()->SendEvent("Reevaluate");
}

// --- what happens to it

void NpcController::Damage(engine::Object& attacker) {
	life_.isKnocked = true;
	OnDamaged(&attacker);
	Moods->StatsCtrl->DeactivateAllStats(true);
	Moods->StopFuming();
	// A blow that interrupts a punch mustn't leave the fist switched on.
	DeactivateHitBox();
	// What follows changes feelings, goal and company, and somebody who can't be hit is spared it.
	if (life_.Invincible) return;
	if (Activity->MainBehavior() == NPCBehavior::Patrolling) SetHome(Owner().Position(), Owner().Rotation());
	Get<NpcItemHandler>()->Release();
	Get<engine::BehaviourTree>()->SendEvent("GotDamaged");
	animator->SetBool(Parameters::Sitting, false);
	// Has to come before EvaluateState, which reads the anger or fear set here.
	CheckHitReaction(attacker);
	EvaluateState();
	Company->LoseTouch();
	EndSlip();
}

void NpcController::CheckHitReaction(engine::Object& attacker) {
	// An effector that covers the area outweighs courage: Aggro makes the person fight, another
	// type makes them flee. Only one flag is raised and the other is left, so somebody scared
	// before and brave now has both, and attacks.
	const auto* effector = attacker.Get<PlayerEffector>();
	const bool isTold = effector && effector->IsAreaEffected(life_.area);
	const bool fights = isTold ? effector->GetEffectType() == EffectType::Aggro : IsBrave();
	(fights ? life_.IsAngry : life_.IsScared) = true;
}

void NpcController::Slip() {
	life_.IsSlipping = life_.isKnocked = true;
	OnSoundEmitted(Sounds::PlayerSlipSound);
	// Companions listen to OnDamaged, so a slip doesn't stop them.
	OnSlip();
}

void NpcController::ActivateHitBox() {
	// Those who only quarrel for show strike with the same clips.
	if (_damageBox && life_.CurrentGoal == NPCGoal::Attack) _damageBox->SetEnabled(true);
}

void NpcController::DeactivateHitBox() {
	if (_damageBox) _damageBox->SetEnabled(false);
}

// --- its part in the crowd

void NpcController::UpdateNPC() {
	Moods->StatsCtrl->UpdateStats();
	Gait->Turn();
	Scares->Update();
	// Comes last because it may release the person and switch the object off.
	CheckVisibility();
}

void NpcController::ResetNPC() {
	// The number outlives the reset, because tasks still waiting from an earlier life compare
	// against it; if it began again, they could take this life for theirs.
	const int number = life_.number;
	life_ = {};
	life_.number = number;
	// Listeners of the last life go. OnDamaged and OnSlip aren't cleared here, since
	// NPC_EventDispatch and NpcCompany remove themselves.
	OnGoalChanged.Clear();
	onNpcReachedDestination.Clear();
	// Only a fighter's 10 is drawn anew; lower values are kept.
	if (Aggressiveness >= k_maxBstateValue) Aggressiveness = Random::Range(k_minBStateValue, k_maxBstateValue);
	currentHideTime = 0;
	Gait->Agent->SetEnabled(true);
	npcCollider->SetEnabled(true);
	Activity->Reset();
	Company->Reset();
	Moods->Reset();
	Scares->Reset();
}

bool NpcController::Visible() const {
	return _nPC_Visibility && _nPC_Visibility->Visible();
}

void NpcController::CheckVisibility() {
	constexpr float timeToReleasewhenInvisible = 2;  // seconds
	if (Visible()) {
		currentHideTime = 0;
	} else if (life_.released) {
		// One visible frame starts the count again: after 1.5 seconds hidden and a glimpse,
		// another full 2 are needed. Once past the limit, the check repeats each hidden frame
		// until the goal allows it.
		currentHideTime += engine::Clock::Delta();
		if (currentHideTime >= timeToReleasewhenInvisible) CheckIfShouldDisableNPC();
	}
}

void NpcController::Release() {
	life_.released = true;
	// Visible is also false where there is no visibility part, hence the extra conditions; such a
	// person waits out the hidden time instead.
	if (Owner().IsActive() && _nPC_Visibility && _nPC_Visibility->IsEnabled() && !Visible()) CheckIfShouldDisableNPC();
}

void NpcController::CheckIfShouldDisableNPC() {
	if (!IsGone() && life_.CurrentGoal == NPCGoal::None) ForceRelease();
}

void NpcController::ForceRelease() {
	// From here on, tasks waiting from this life find another number and end.
	++life_.number;
	if (Gait->IsSlowedDown()) Gait->StopSpeedEffect();
	// Steam and smells go back to their pools now, and may be with somebody else soon.
	Moods->StopFuming();
	Scares->BreakFree();
	// Listeners are told while life_ still holds the old place and id, which ResetNPC wipes later.
	OnNpcReleased(this);
	// Set before the object goes inactive, so that whatever reacts to that finds it already
	// marked.
	if (auto* pooled = Get<PooledGameObject>()) pooled->Release = true;
	Owner().SetActive(false);
}

}  // namespace game
