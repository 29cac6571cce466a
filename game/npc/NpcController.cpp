#include "game/npc/NpcController.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/behaviour/BehaviourTree.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/Effect.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/npc/crowd/Location.h"
#include "game/npc/crowd/NPC_Visibility.h"
#include "game/npc/crowd/Path.h"
#include "game/npc/crowd/SwapRole.h"
#include "game/npc/look/NpcItemHandler.h"
#include "game/npc/mood/EntityEmoji.h"
#include "game/npc/mood/NPCReactionVFX.h"
#include "game/npc/mood/PlayerEffector.h"
#include "game/npc/mood/Stats.h"

namespace game {

REGISTER_COMPONENT(NpcController);

using engine::Clock;
using engine::Random;
using Parameters = ConstStrings::AnimatorStrings;

// --- its life in the crowd

void NpcController::Created() {
	StartRotation = {1, 0, 0, 0};
	Agent = Get<engine::NavAgent>();
	_swapRole = Get<SwapRole>();
	_npcItemHandler = Get<NpcItemHandler>();
	npcCollider = Get<engine::CapsuleCollider>();
	_behaviorTree = Get<engine::BehaviourTree>();
	_entityEmoji = Get<EntityEmoji>();
	_nPCReactionVFX = Get<NPCReactionVFX>();
	_audioSource = Get<engine::AudioSource>();
	StatsCtrl = Owner().GetInChildren<Stats>(true);
	animator = Owner().GetInChildren<engine::Animator>(true);
	SetNPC_Visibility();
	_swapRole->Initialize();
	if (behaviorOverride != NPCBehavior::None) mainBehavior = behaviorOverride;
	if (Player) SetPlayer(Player);
	_happiness = Random::Inclusive(0, k_maxBstateValue);
	_swapRole->SetWalkAniamtion(_happiness);  // until somebody wants another
	idleHash = Parameters::Idle;
	gettingUpHash = Parameters::GettingUp;
}

void NpcController::Enabled() {
	if (CheckNPCStats) StatsCtrl->OnStateActivationChange.Add(this, &NpcController::StatsCheck);
	AssigningRole();
}

void NpcController::Disabled() {
	if (CheckNPCStats && StatsCtrl) StatsCtrl->OnStateActivationChange.Remove(this, &NpcController::StatsCheck);
	StopListenForNPC();
}

void NpcController::SetNPC_Visibility() {
	_nPC_Visibility = Owner().GetInChildren<NPC_Visibility>(true);
}

bool NpcController::Visible() const {
	return _nPC_Visibility && _nPC_Visibility->Visible();
}

void NpcController::SetPlayer(engine::Object* player) {
	Player = player;
	_behaviorTree->SetVariable("Player", Player);
}

void NpcController::SetPatrolPath(game::Path* path) {
	Path = path;
}

void NpcController::ResetNPC() {
	StopListenForNPC();
	static_cast<StreetLife&>(*this) = {};
	mainBehavior = NPCBehavior::Idle;
	if (Aggressiveness >= k_maxBstateValue) Aggressiveness = Random::Range(k_minBStateValue, k_maxBstateValue);
	currentHideTime = 0;
	Agent->SetEnabled(true);
	npcCollider->SetEnabled(true);
	StatsCtrl->DeactivateAllStats(false);
}

void NpcController::UpdateNPC() {
	StatsCtrl->UpdateStats();
	Turn();
	CheckCarThreat();
	CheckVisibility();
	StepOnFoot();
}

void NpcController::CheckVisibility() {
	if (Visible()) {
		currentHideTime = 0;
	} else if (released) {
		currentHideTime += Clock::Delta();
		if (currentHideTime >= timeToReleasewhenInvisible) CheckIfShouldDisableNPC();
	}
}

void NpcController::Release() {
	released = true;
	if (Owner().IsActive() && _nPC_Visibility && _nPC_Visibility->IsEnabled() && !Visible()) CheckIfShouldDisableNPC();
}

void NpcController::CheckIfShouldDisableNPC() {
	if (IsGone() || CurrentGoal != NPCGoal::None) return;
	LeaveStreet();
	if (area != Area::Any || currentLocation) ReleaseNPC(currentLocation, slot);
	ReleaseNPC.Clear();
}

void NpcController::ForceRelease() {
	LeaveStreet();
}

void NpcController::LeaveStreet() {
	++life_;
	if (isSpeedEffect) StopSpeedEffect();
	// Steam and smells go back to their pools now, and may be with somebody else soon.
	if (_nPCReactionVFX) _nPCReactionVFX->DisableVFX();
	if (effect) effect->Forget(this);
	EndEffect();
	OnNpcReleased(this);
	if (auto* pooled = Get<PooledGameObject>()) pooled->Release = true;
	Owner().SetActive(false);
}

// --- how it feels

void NpcController::LeavePlace() {
	// Whoever walks about is at home wherever something comes between.
	if (mainBehavior == NPCBehavior::Patrolling && !IsOutOfPlace) {
		StartPoint = Owner().Position();
		StartRotation = Owner().Rotation();
	}
	IsOutOfPlace = true;
}

void NpcController::EvaluateState() {
	if (IsAngry) {
		CurrentGoal = NPCGoal::Attack;
		_swapRole->SetAngryAnim();
	} else if (IsScared) {
		CurrentGoal = NPCGoal::RunAway;
	} else if (IsOutOfPlace) {
		CurrentGoal = NPCGoal::ReturnHome;
		if (_nPCReactionVFX) _nPCReactionVFX->DisableVFX();
	} else {
		CurrentGoal = NPCGoal::None;
	}
	OnGoalChanged(CurrentGoal, this);
}

void NpcController::RevaluateState() {
	_behaviorTree->SendEvent("Reevaluate");
}

void NpcController::CoolOff() {
	IsAngry = false;
	_swapRole->SetIdleOverride();
}

void NpcController::ChangeEmote() {
	_swapRole->SetAngryAnim();
}

void NpcController::FollowPlayer() {
	behaviorOverride = NPCBehavior::FollowPlayer;
	EvaluateState();
	RevaluateState();
}

// --- what happens to it

void NpcController::Damage(engine::Object& attacker) {
	isKnocked = true;
	OnDamaged(&attacker);
	StatsCtrl->DeactivateAllStats(true);
	if (_nPCReactionVFX) _nPCReactionVFX->DisableVFX();
	DeactivateHitBox();
	if (Invincible) return;
	if (mainBehavior == NPCBehavior::Patrolling) {
		StartPoint = Owner().Position();
		StartRotation = Owner().Rotation();
	}
	_npcItemHandler->Release();
	_behaviorTree->SendEvent("GotDamaged");
	animator->SetBool(Parameters::Sitting, false);
	CheckHitReaction(attacker);
	EvaluateState();
	ReadyToParticipate = inActivity = IsSlipping = false;
}

void NpcController::CheckHitReaction(engine::Object& attacker) {
	auto* effector = attacker.Get<PlayerEffector>();
	if (effector && effector->IsAreaEffected(area)) {
		(effector->GetEffectType() == EffectType::Aggro ? IsAngry : IsScared) = true;
		return;
	}
	const bool isBrave = Aggressiveness >= 7 || (Aggressiveness >= 3 && Random::Below(100) > 50);
	(isBrave ? IsAngry : IsScared) = true;
}

void NpcController::Slip() {
	IsSlipping = isKnocked = true;
	OnSoundEmitted(Sounds::PlayerSlipSound);
	OnSlip();
}

void NpcController::ActivateHitBox() {
	// Those who only quarrel for show strike with the same clips.
	if (_damageBox && CurrentGoal == NPCGoal::Attack) _damageBox->SetEnabled(true);
}

void NpcController::DeactivateHitBox() {
	if (_damageBox) _damageBox->SetEnabled(false);
}

void NpcController::CheckCarThreat() {
	if (Invincible || !CarIsNear || !CarToAvoid) return;
	threatCheckCooldown -= Clock::Delta();
	if (threatCheckCooldown > 0) return;
	threatCheckCooldown += threatCheckRate;
	auto* body = CarRB ? CarRB.Get() : CarToAvoid->Get<engine::RigidBody>();
	const float speed = body ? glm::length(body->Velocity()) : 0;
	if (speed <= 1) {
		CarIsHitting = false;
		return;
	}
	const glm::vec3 way = CarToAvoid->Position() - Owner().Position();
	const float secondsToHit = std::min(glm::length(way) / speed, timetoHitThreshold);
	_behaviorTree->SetVariable("CarThreat", 1 - secondsToHit / timetoHitThreshold);
	const float angle = engine::Angle(engine::Normalised(way), CarToAvoid->Forward());
	if (angle < threatAngle || angle > 180 - threatAngle) CarIsHitting = true;
}

// --- showing it

void NpcController::PlayEmoji(Emotion emotion) {
	_entityEmoji->ShowEmoji(emotion);
}

void NpcController::PlayEmoji(Emotion emotion, float factor) {
	if (!CanPlayEmoji || !CheckIfEmojiPass(factor)) return;
	_entityEmoji->ShowEmoji(emotion);
	PlayAudio(emotion);
	if (isKnocked && _nPCReactionVFX) _nPCReactionVFX->ShowVFX(emotion);
}

void NpcController::PlayReactionEmoji(float factor) {
	if (!CheckIfEmojiPass(factor)) return;
	const bool isBrave = Aggressiveness >= 7 || (Aggressiveness >= 3 && Random::Below(100) > 50);
	_entityEmoji->ShowEmoji(isBrave ? Emotion::Angry : Emotion::Scared);
}

bool NpcController::CheckIfEmojiPass(float factor) const {
	return factor >= Random::Range(0.01f, 1.f);
}

void NpcController::StopEmoji() {
	_entityEmoji->HideEmoji();
}

void NpcController::PlayEmote() {
	animator->SetBool(Parameters::Emote, true);
}

void NpcController::PlayAudio(Emotion emotion) {
	const bool one = Random::Below(2) == 1;
	switch (emotion) {
		case Emotion::Disgust: return OnSoundEmitted(one ? Sounds::NpcMaleDisgusted : Sounds::NpcFemaleDisgusted);
		case Emotion::Scared: return OnSoundEmitted(one ? Sounds::NpcMaleScared : Sounds::NpcFemaleScared);
		case Emotion::Angry: return OnSoundEmitted(one ? Sounds::NpcFemaleAngry : Sounds::NpcMaleAngry);
		default: return;
	}
}

void NpcController::PlaySurprisedAudio() {
	OnSoundEmitted(Random::Below(2) == 1 ? Sounds::NpcFemaleSurprised : Sounds::NpcMaleSurprised);
}

void NpcController::SetVFXOnFoot(engine::ParticleEffect* vfx) {
	onFootVFX = vfx;
	currentVfxOnFootTime = vfxOnFootCooldown;
}

void NpcController::StepOnFoot() {
	if (!onFootVFX) return;
	if (currentVfxOnFootTime < 0) {
		currentVfxOnFootTime = vfxOnFootCooldown;
		onFootVFX->Emit(1);
	} else {
		currentVfxOnFootTime -= Clock::Delta();
	}
}

}  // namespace game
