/*
 * Drives the player on foot from the input that others store through SetPlayerInput. Frame works
 * the breath and then takes one path: nothing while PlayerFall has them knocked, StandStill while
 * the controls are held, otherwise the normal loop. There Move sets isMoving, Hurry reads it and
 * settles currentSpeed, and the next Move goes at that speed, so their order counts. A Target is
 * walked to on either path until it is reached or the time for it runs out.
 */
#include "game/player/PlayerControllor.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/player/PlayerFall.h"
#include "game/player/Player_Hit.h"
#include "game/player/Player_Pick.h"
#include "game/player/controls/Controls.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(PlayerControllor);

using engine::Clock;
using Parameters = ConstStrings::AnimatorStrings;
using Moves = ConstStrings::PlayerAnimatorStrings;

namespace {

// A push counts from a length of just over 0.1: one of 0.2 gives 0.04 and walks, one of 0.05 gives
// 0.0025 and doesn't.
constexpr float WalkInputDeadzone = 0.01f;  // of the squared length
constexpr float TargetDistance = 0.5f;
constexpr float TargetDistanceTimeout = 1;

bool IsInput(const glm::vec3& way) {
	return glm::dot(way, way) > WalkInputDeadzone;
}

}  // namespace

void PlayerControllor::Created() {
	animator_ = Owner().GetInChildren<engine::Animator>(true);
	mover_ = Get<engine::CharacterMover>();
	fall_ = Get<PlayerFall>();
}

void PlayerControllor::Started() {
	currentSpeed = moveSpeed;
	desiredDirection = Owner().Forward();
	const SoundTable& sounds = SoundInitializer::playerSounds;
	if (!sounds.empty()) Owner().GetOrAdd<SoundHandler>().Initialize(*this, sounds);
}

void PlayerControllor::Enabled() {
	runOrderTaken = false;
	EnableMovement();
}

// The input stays stored until the next SetPlayerInput, so an order to ride would still stand when
// this is enabled again.
void PlayerControllor::Disabled() {
	input_.ride = false;
}

void PlayerControllor::Frame() {
	// Runs while knocked or frozen too; isRunning is still what the frame before left.
	stamina.Breathe(isRunning, Clock::Delta());
	if (!IsKnocked()) Frozen() ? StandStill() : PlayerNormalLoop();
}

// --- normal play

void PlayerControllor::PlayerNormalLoop() {
	Move(input_.moveInput);
	Turn(input_.moveInput);
	Hurry(input_.run);
	if (Target) MoveToTarget();
	if (input_.attack) Get<Player_Hit>()->Attack();
}

// Others may still send it to a place.
void PlayerControllor::StandStill() {
	if (Target) return MoveToTarget();
	// Already at rest, so the stop below is done once and not in each frozen frame.
	if (!isMoving && !isRunning) return;
	Move(glm::vec3(0));
	Hurry(false);
}

void PlayerControllor::Move(const glm::vec3& way) {
	isMoving = isWalking = IsInput(way);
	animator_->SetBool(Parameters::Walking, isWalking);
	// SimpleMove gets a speed and not a distance, hence no Clock::Delta() here.
	mover_->SimpleMove(way * currentSpeed * fall_->Pace() * (switchInput ? -1.f : 1.f));
}

void PlayerControllor::Turn(const glm::vec3& way) {
	if (lockRotation) return;
	// Without input the last direction stays, so a turn goes on to its end after the stick is let
	// go.
	if (IsInput(way)) desiredDirection = way;
	const glm::quat wanted = engine::LookRotation(switchInput ? -desiredDirection : desiredDirection);
	// The share of the remaining turn made in this frame: at 10 and 0.02 seconds it is 0.2. The
	// cap keeps a frame longer than 0.1 seconds from turning too far.
	const float part = std::min(_rotSpeed * Clock::Delta(), 1.f);
	Owner().SetRotation(glm::slerp(Owner().Rotation(), wanted, part));
}

// runOrderTaken stays set as long as the control is held, so running ended by a stop or lost
// breath doesn't begin again by itself. Held while standing it isn't taken yet, and the first step
// then runs.
void PlayerControllor::Hurry(bool run) {
	if (!run) runOrderTaken = false;
	if (!stamina.canRun || !isMoving) {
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
			// Told once per run; a frame of walking has to set shouldVibrate before it is told
			// again.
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
	// Takes effect with the next Move. The animation keeps step with editSpeed: 6 over a moveSpeed
	// of 3 plays it twice as fast.
	currentSpeed = !isRunning ? moveSpeed : switchSpeed ? editSpeed : runSpeed;
	animator_->SetBool(Parameters::Running, isRunning);
	animator_->SetSpeed(switchSpeed && isRunning ? editSpeed / moveSpeed : 1);
}

void PlayerControllor::RaiseDust(engine::ParticleEffect* dust) {
	for (engine::ParticleEffect* effect : {sprintParticle.Get(), normalParticle.Get()}) {
		// Skips effects that aren't set and those already as wanted, so a playing one isn't
		// started anew each frame. With nullptr both stop.
		if (!effect || effect->IsPlaying() == (effect == dust)) continue;
		effect == dust ? effect->Play() : effect->Stop();
	}
}

void PlayerControllor::MoveToTarget() {
	const glm::vec3 way = Target->Position() - Owner().Position();
	// After a little more than a second it counts as arrived wherever it is, so something in the
	// way can't hold the player for good.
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

bool PlayerControllor::IsKnocked() {
	return fall_->IsKnocked();
}

bool PlayerControllor::IsProtected() {
	return !Owner().IsActive();
}

// --- what others make it do

void PlayerControllor::DisableMovement() {
	Controls::Current().Hold(*this);
	// mover_ is set in Created; a call before that only takes the hold.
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

// Keeps the hold from PlayInteraction for 1.95 + 2.2 = 4.15 seconds, with the carried item out of
// sight. The last step lets go of it, as Enabled also does.
engine::Routine PlayerControllor::HighFive() {
	Get<Player_Pick>()->SetActiveItem(false);
	animator_->SetTrigger("HighFive");
	co_await engine::Seconds(1.95);
	animator_->SetTrigger(Moves::HighFiveLower);
	co_await engine::Seconds(2.2);
	Get<Player_Pick>()->SetActiveItem(true);
	EnableMovement();
}

void PlayerControllor::PlayerPose() {
	animator_->SetTrigger(Parameters::Pose);
}
void PlayerControllor::PlayerSelfi() {
	animator_->SetTrigger(Parameters::Selfi);
}

// The phone and the carried item take turns in the hand: showing one hides the other.
void PlayerControllor::ActivePhone(bool inHand) {
	Get<Player_Pick>()->SetActiveItem(!inHand);
	if (phone) phone->SetActive(inHand);
}

// PlayerFall relies on Standing being cleared here: its Revive does nothing while that is still
// true.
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
