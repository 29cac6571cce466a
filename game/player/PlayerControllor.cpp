#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/camera/ImpulseSource.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CharacterMover.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IUsable.h"
#include "game/player/Player_Hit.h"
#include "game/player/things/MeleeWeapon.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(PlayerControllor);

using engine::Clock;
using Parameters = ConstStrings::AnimatorStrings;
using Moves = ConstStrings::PlayerAnimatorStrings;

namespace {

constexpr float WalkInputDeadzone = 0.01f;  // of the squared length
constexpr float InvincibiltyDuration = 1.5f;
constexpr float WaitSlip = 1.5f;
constexpr float WaitKnock = 2;
constexpr float SlipMoveSpeed = 5;
constexpr float SlideSeconds = 0.7f;
constexpr float StaminaRecoveryStartup = 0.5f;
constexpr float TargetDistance = 0.5f;
constexpr float TargetDistanceTimeout = 1;

bool IsInput(const glm::vec3& way) {
	return glm::dot(way, way) > WalkInputDeadzone;
}

}  // namespace

void PlayerControllor::Created() {
	animator_ = Owner().GetInChildren<engine::Animator>(true);
	mover_ = Get<engine::CharacterMover>();
	_cameraImpulse = Get<engine::ImpulseSource>();
	BuildStates();
}

void PlayerControllor::Started() {
	currentSpeed = moveSpeed;
	_currentStamina = _maxStamina;
	desiredDirection = Owner().Forward();
	const SoundTable& sounds = SoundInitializer::playerSounds;
	if (!sounds.empty()) Owner().GetOrAdd<SoundHandler>().Initialize(*this, sounds);
}

void PlayerControllor::Enabled() {
	runOrderTaken = false;
	EnableMovement();
}

void PlayerControllor::Disabled() {
	input_.ride = false;
}

void PlayerControllor::BuildStates() {
	states_.Add("Normal",
				{.enter = {}, .update = [this] { Frozen() ? StandStill() : PlayerNormalLoop(); }, .exit = {}});
	states_.Add("Slipping", {.enter = [this] { animator_->SetTrigger(Parameters::Slip); },
							 .update = [this] { SlippingState(); },
							 .exit = {}});
	states_.Add("Down", {.enter =
							 [this] {
								 ResetAnimParams();
								 ActivePhone(false);
								 onGround_ = true;
								 _currentTime = 0;
								 animator_->SetTrigger(Moves::Knockout);
							 },
						 .update = [this] { PlayerOnGround(); },
						 .exit =
							 [this] {
								 onGround_ = false;
								 animator_->ResetTrigger(Moves::Knockout);
								 animator_->SetBool(Moves::Standing, true);
								 // From here on it can be hit again.
								 if (_triggerCollider) _triggerCollider->SetEnabled(true);
							 }});
	states_.On("Slip", "Slipping");
	states_.On("Knocked", "Down");
	states_.After(SlideSeconds, "Slipping", "Down");
	states_.On("Recover", "Normal", "Down");
}

void PlayerControllor::Frame() {
	_invincibiltyTimer = std::max(_invincibiltyTimer - Clock::Delta(), 0.f);
	if (isRunning)
		ConsumeStamina();
	else
		RegenerateStamina();
	states_.Update();
}

// --- normal play

void PlayerControllor::PlayerNormalLoop() {
	Move(input_.moveInput);
	Turn(input_.moveInput);
	Hurry(input_.run);
	if (Target) MoveToTarget();
	if (input_.attack) Attack();
}

// Others may still send it to a place.
void PlayerControllor::StandStill() {
	if (Target) return MoveToTarget();
	if (!isMoving && !isRunning) return;
	Move(glm::vec3(0));
	Hurry(false);
}

void PlayerControllor::Move(const glm::vec3& way) {
	isMoving = isWalking = IsInput(way);
	animator_->SetBool(Parameters::Walking, isWalking);
	mover_->SimpleMove(way * currentSpeed * (switchInput ? -1.f : 1.f));
}

void PlayerControllor::Turn(const glm::vec3& way) {
	if (lockRotation) return;
	if (IsInput(way)) desiredDirection = way;
	const glm::quat wanted = engine::LookRotation(switchInput ? -desiredDirection : desiredDirection);
	const float part = std::min(_rotSpeed * Clock::Delta(), 1.f);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), wanted, part));
}

void PlayerControllor::Hurry(bool run) {
	if (!run) runOrderTaken = false;
	if (!canRun || !isMoving) {
		isRunning = false;
		ResetSounds();
		RaiseDust(nullptr);
	} else {
		// After a stop the run control must be pressed anew.
		if (!runOrderTaken) {
			isRunning = run;
			runOrderTaken = run;
		}
		if (isRunning) {
			if (std::exchange(shouldVibrate, false)) GlobalEventSystem::Instance->CallEvent(GEvent::PlayerSprint);
			runningIsActive = true;
			RaiseDust(sprintParticle);
			OnSoundEmitted(Sounds::PlayerSprintingSound);
			if (std::exchange(walkIsActive, false)) OnSoundStopped(Sounds::PlayerWalkingSound);
		} else {
			shouldVibrate = walkIsActive = true;
			RaiseDust(normalParticle);
			OnSoundEmitted(Sounds::PlayerWalkingSound);
			if (std::exchange(runningIsActive, false)) OnSoundStopped(Sounds::PlayerSprintingSound);
		}
	}
	currentSpeed = !isRunning ? moveSpeed : switchSpeed ? editSpeed : runSpeed;
	animator_->SetBool(Parameters::Running, isRunning);
	animator_->SetSpeed(switchSpeed && isRunning ? editSpeed / moveSpeed : 1);
}

void PlayerControllor::RaiseDust(engine::ParticleEffect* dust) {
	for (engine::ParticleEffect* effect : {sprintParticle.Get(), normalParticle.Get()}) {
		if (!effect || effect->IsPlaying() == (effect == dust)) continue;
		effect == dust ? effect->Play() : effect->Stop();
	}
}

void PlayerControllor::MoveToTarget() {
	const glm::vec3 way = Target->Position() - Owner().Position();
	if (glm::length(way) >= TargetDistance && currentDistanceTimeout <= TargetDistanceTimeout) {
		currentDistanceTimeout += Clock::Delta();
		Move(engine::Normalised(way));
		Turn(engine::Normalised(way));
		return;
	}
	currentDistanceTimeout = 0;
	Turn(Target->Forward());
	Target = nullptr;
}

void PlayerControllor::Attack() {
	if (!usableItem || HasWeapon) FaceTarget();
	if (HasWeapon && MeleeWeapon) return MeleeWeapon->Use(Owner());
	if (usableItem) return usableItem->Use(Owner());
	animator_->SetTrigger(Parameters::Attacking);
	attackReset.Stop();
	attackReset = Run(ResetAttack());
}

// Whoever walks past strikes at the thing, not past it.
void PlayerControllor::FaceTarget() {
	constexpr double blow = 0.35;  // seconds
	auto* fists = Get<Player_Hit>();
	if (lockRotation || !fists || !fists->FaceTarget()) return;
	lockRotation = true;
	Later(blow, [this] { lockRotation = false; });
}

engine::Routine PlayerControllor::ResetAttack() {
	co_await engine::Seconds(0.6);
	animator_->ResetTrigger(Parameters::Attacking);
}

void PlayerControllor::ConsumeStamina() {
	staminaRecoveyCooldown = StaminaRecoveryStartup;
	_currentStamina -= _staminaReduceRate * Clock::Delta();
	if (_currentStamina >= 0) return;
	_currentStamina = 0;
	canRun = false;
}

void PlayerControllor::RegenerateStamina() {
	staminaRecoveyCooldown = std::max(staminaRecoveyCooldown - Clock::Delta(), 0.f);
	if (staminaRecoveyCooldown > 0 || _currentStamina >= _maxStamina) return;
	_currentStamina += _staminaRecoveryRate * Clock::Delta();
	if (_currentStamina > _intialStaminaRequired) canRun = true;
}

void PlayerControllor::FullStamina() {
	_currentStamina = _maxStamina;
	canRun = true;
}

bool PlayerControllor::IsProtected() {
	return !Owner().IsActive();
}

// --- losing its footing

void PlayerControllor::Slip() {
	isSlipping_ = true;
	states_.Send("Slip");
	OnSoundEmitted(Sounds::PlayerSlipSound);
	PlayerSlipped();
}

void PlayerControllor::SlippingState() {
	mover_->Move(Owner().Forward() * SlipMoveSpeed * Clock::Delta());
}

void PlayerControllor::GetHit(const glm::vec3& point, const std::string& npcId) {
	if (Frozen()) return;
	DeActivateDamgeBox();
	animator_->ResetTrigger(Parameters::Attacking);
	if (IsKnocked() || _invincibiltyTimer > 0) return;
	isKnocked = true;
	VFXManager::Show(hitParticle, point);
	OnSoundEmitted(Sounds::MaleOnPunchedSound);
	_invincibiltyTimer = InvincibiltyDuration;
	states_.Send("Knocked");
	if (_triggerCollider) _triggerCollider->SetEnabled(false);
	isWalking = false;
	PlayerKnocked(npcId);
	if (_cameraImpulse) _cameraImpulse->GenerateImpulse();
}

void PlayerControllor::PlayerOnGround() {
	_currentTime += Clock::Delta();
	if (headacheParticle) headacheParticle->SetActive(true);
	const bool wantsUp = glm::dot(input_.moveInput, input_.moveInput) >= 1e-10f || input_.attack || input_.run;
	if (!wantsUp || _currentTime < (isSlipping_ ? WaitSlip : WaitKnock)) return;
	_currentTime = 0;
	// Whichever of the two brought it down: a slip while lying knocked down would leave the other behind for good.
	isSlipping_ = isKnocked = false;
	Revive();
}

void PlayerControllor::Revive() {
	if (animator_->GetBool(Moves::Standing)) return;
	states_.Send("Recover");
	if (headacheParticle) headacheParticle->SetActive(false);
}

// --- what others make it do

void PlayerControllor::DisableMovement() {
	Controls::Current().Hold(*this);
	if (mover_) StandStill();
}

bool PlayerControllor::Frozen() const {
	return !Controls::Current().AreFree(Controls::Seat::OnFoot);
}

void PlayerControllor::SetTarget(engine::Object* target) {
	Target = target;
}

void PlayerControllor::EnableMovement() {
	Controls::Current().LetGo(*this);
}

void PlayerControllor::PlayInteraction(engine::Object& target) {
	DisableMovement();
	Owner().SetRotation(engine::LookRotation(-target.Forward()));
	Run(HighFive());
}

engine::Routine PlayerControllor::HighFive() {
	animator_->SetTrigger("HighFive");
	co_await engine::Seconds(1.95);
	animator_->SetTrigger(Moves::HighFiveLower);
	co_await engine::Seconds(2.2);
	EnableMovement();
}

void PlayerControllor::PlayerPose() {
	animator_->SetTrigger(Parameters::Pose);
}
void PlayerControllor::PlayerSelfi() {
	animator_->SetTrigger(Parameters::Selfi);
}
void PlayerControllor::PickedItem(bool holds) {
	animator_->SetBool(Parameters::Holding, holds);
}
void PlayerControllor::GunPicked(bool holds) {
	animator_->SetBool(Parameters::HoldWeapon, holds);
}
void PlayerControllor::BoomBoxPicked(bool holds) {
	animator_->SetBool(Parameters::HoldStereo, holds);
}

void PlayerControllor::ActivePhone(bool inHand) {
	if (phone) phone->SetActive(inHand);
}
void PlayerControllor::ActivateDamageBox() {
	if (HasWeapon && MeleeWeapon) return MeleeWeapon->ActivateHitBox();
	if (_damageBox) _damageBox->SetActive(true);
}
void PlayerControllor::DeActivateDamgeBox() {
	if (MeleeWeapon) MeleeWeapon->DecativeHitBox();
	if (_damageBox) _damageBox->SetActive(false);
}

void PlayerControllor::ResetAnimParams() {
	for (const char* parameter : {Moves::Standing, Parameters::Running, Parameters::Walking}) {
		animator_->SetBool(parameter, false);
	}
	isRunning = isWalking = isMoving = false;
	ResetSounds();
}

void PlayerControllor::ResetSounds() {
	OnSoundStopped(Sounds::PlayerSprintingSound);
	OnSoundStopped(Sounds::PlayerWalkingSound);
}

}  // namespace game
