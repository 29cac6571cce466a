/*
 * Takes the player through three states: Up, Slipping and Down. Slip starts a slide that ends on
 * the ground by itself, while GetHit sends them there directly. On the ground PlayerOnGround waits
 * until enough time has passed and the player wants to move, then Revive sends them up and StandUp
 * undoes what the fall changed. PlayerControllor stops its own loop as long as IsKnocked holds,
 * and takes its pace from here afterwards.
 */
#include "game/player/PlayerFall.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/camera/ImpulseSource.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CharacterMover.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/player/PlayerControllor.h"
#include "game/player/Player_Hit.h"

namespace game {

REGISTER_COMPONENT(PlayerFall);

using engine::Clock;
using Moves = ConstStrings::PlayerAnimatorStrings;

namespace {

constexpr float InvincibiltyDuration = 1.5f;
constexpr float WaitSlip = 1.5f;
constexpr float WaitKnock = 2;
// Over the 0.7 seconds of the slide this comes to about 3.5 metres.
constexpr float SlipMoveSpeed = 5;  // m/s
constexpr float SlideSeconds = 0.7f;

}  // namespace

void PlayerFall::Created() {
	player_ = Get<PlayerControllor>();
	blows_ = Get<Player_Hit>();
	animator_ = Owner().GetInChildren<engine::Animator>(true);
	mover_ = Get<engine::CharacterMover>();
	_cameraImpulse = Get<engine::ImpulseSource>();
	states_.Add("Up", {});
	states_.Add("Slipping", {.enter = [this] { LoseFooting(); }, .update = [this] { SlippingState(); }, .exit = {}});
	states_.Add(
		"Down",
		{.enter = [this] { LieDown(); }, .update = [this] { PlayerOnGround(); }, .exit = [this] { StandUp(); }});
	states_.On("Slip", "Slipping");
	states_.On("Knocked", "Down");
	states_.After(SlideSeconds, "Slipping", "Down");
	states_.On("Recover", "Up", "Down");
}

void PlayerFall::Frame() {
	_invincibiltyTimer = std::max(_invincibiltyTimer - Clock::Delta(), 0.f);
	states_.Update();
}

// --- down

void PlayerFall::Slip() {
	// Set before the state changes, so IsKnocked already holds during the slide, when onGround_ is
	// still false.
	isSlipping_ = true;
	states_.Send("Slip");
	player_->OnSoundEmitted(Sounds::PlayerSlipSound);
	PlayerSlipped();
}

void PlayerFall::LoseFooting() {
	animator_->SetBool(Moves::Standing, false);
	animator_->SetTrigger(ConstStrings::AnimatorStrings::Slip);
}

void PlayerFall::SlippingState() {
	mover_->Move(Owner().Forward() * SlipMoveSpeed * Clock::Delta());
}

void PlayerFall::GetHit(const glm::vec3& point, const std::string& npcId) {
	if (player_->Frozen()) return;
	// Even a blow that doesn't count, because they are down or were just hit, breaks off their
	// own.
	blows_->BreakOff();
	if (IsKnocked() || _invincibiltyTimer > 0) return;
	isKnocked = true;
	blows_->CreateHitEffect(point);
	player_->OnSoundEmitted(Sounds::MaleOnPunchedSound);
	_invincibiltyTimer = InvincibiltyDuration;
	states_.Send("Knocked");
	// Stays off until StandUp, so the blows of others don't meet someone lying down.
	if (_triggerCollider) _triggerCollider->SetEnabled(false);
	PlayerKnocked(npcId);
	if (_cameraImpulse) _cameraImpulse->GenerateImpulse();
}

void PlayerFall::LieDown() {
	player_->ResetAnimParams();
	player_->ActivePhone(false);
	onGround_ = true;
	// The wait counts from the ground and not from the slip: whoever slips is down for 0.7 + 1.5 =
	// 2.2 seconds at least.
	_currentTime = 0;
	animator_->SetTrigger(Moves::Knockout);
}

// --- and up again

void PlayerFall::PlayerOnGround() {
	_currentTime += Clock::Delta();
	if (headacheParticle) headacheParticle->SetActive(true);
	const PlayerInputData& input = player_->GetPlayerInput();
	const bool wantsUp = glm::dot(input.moveInput, input.moveInput) >= 1e-10f || input.attack || input.run;
	// Input isn't remembered: a push during the wait helps only if it is still there when the wait
	// is over.
	if (!wantsUp || _currentTime < (isSlipping_ ? WaitSlip : WaitKnock)) return;
	_currentTime = 0;
	// Whichever of the two brought them down: a slip while lying knocked down would leave the other behind for good.
	isSlipping_ = isKnocked = false;
	// IsKnocked stays true through onGround_ until leaving the state calls StandUp.
	Revive();
}

void PlayerFall::Revive() {
	if (animator_->GetBool(Moves::Standing)) return;
	states_.Send("Recover");
	if (headacheParticle) headacheParticle->SetActive(false);
}

float PlayerFall::Pace() const {
	if (!animator_->IsIn("Stand Up") && !animator_->IsIn("Jump Up")) return 1;
	// Squared, so the pace starts slowly: halfway through the animation it is 0.25, at the end 1.
	// The cap keeps it from going beyond the usual pace.
	const float part = std::min(animator_->NormalisedTime(), 1.f);
	return part * part;
}

void PlayerFall::StandUp() {
	onGround_ = false;
	// A Knockout still waiting in the animator would throw them down again.
	animator_->ResetTrigger(Moves::Knockout);
	// Whoever wants to go on is up at once.
	const glm::vec3& way = player_->GetPlayerInput().moveInput;
	animator_->SetBool(ConstStrings::AnimatorStrings::Walking, glm::dot(way, way) >= 1e-10f);
	animator_->SetBool(Moves::Standing, true);
	// From here on they can be hit again.
	if (_triggerCollider) _triggerCollider->SetEnabled(true);
}

}  // namespace game
