/*
 * Turns an attack into a blow and answers for what it meets. Attack first faces a target within
 * arm's reach and steps up to it, then either uses the held item or sets the animator going. While
 * the arm swings, a damage box is switched on and off; Strike decides whether a collider it is
 * given can be hurt, and deals the damage, sound and effect. Turning borrows the lockRotation flag
 * of the controller, so it gives way to whoever already holds that lock.
 */
#include "game/player/Player_Hit.h"

#include <array>
#include <span>

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/CharacterMover.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/IDamagable.h"
#include "game/npc/NpcController.h"
#include "game/player/Hands.h"
#include "game/player/PlayerControllor.h"
#include "game/player/PlayerFall.h"
#include "game/player/things/MeleeWeapon.h"
#include "game/player/things/Throwable.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Player_Hit);

using Parameters = ConstStrings::AnimatorStrings;

void Player_Hit::Created() {
	_playerControllor = Get<PlayerControllor>();
	hands_ = Get<Hands>();
	animator_ = Owner().GetInChildren<engine::Animator>(true);
}

// --- the player's own

void Player_Hit::Attack() {
	if (hands_->CanStrike()) FaceTarget();
	if (hands_->usableItem) return hands_->usableItem->Use(Owner());
	animator_->SetTrigger(Parameters::Attacking);
	// A timer left over from the blow before would clear the new trigger too early.
	attackReset.Stop();
	attackReset = Run(ResetAttack());
}

engine::Routine Player_Hit::ResetAttack() {
	co_await engine::Seconds(0.6);
	animator_->ResetTrigger(Parameters::Attacking);
}

void Player_Hit::BreakOff() {
	step_.Stop();
	DeActivateDamgeBox();
	animator_->ResetTrigger(Parameters::Attacking);
}

void Player_Hit::ActivateDamageBox() {
	if (hands_->HasWeapon()) return hands_->MeleeWeapon->ActivateHitBox();
	if (_damageBox) _damageBox->SetActive(true);
}

void Player_Hit::DeActivateDamgeBox() {
	// Unlike switching on, this clears both boxes, as the weapon may have come or gone during the
	// swing.
	if (hands_->HasWeapon()) hands_->MeleeWeapon->DecativeHitBox();
	if (_damageBox) _damageBox->SetActive(false);
}

bool Player_Hit::Strike(engine::Collider& other, const glm::vec3& from) {
	// As far as a thing is heard or smelled, one doesn't hit it.
	auto* hurt = other.IsTrigger() ? nullptr : other.Owner().Get<IDamagable>();
	const auto* person = other.Owner().Get<NpcController>();
	if (!hurt || (person && person->Life().isKnocked)) return false;
	_playerControllor->OnSoundEmitted(person ? Sounds::PunchImpact : Sounds::PunchObject);
	const glm::vec3 point = other.ClosestPoint(from);
	hurt->Damage(Owner());
	// Things get the effect as well as people, though the result is true for people alone.
	CreateHitEffect(point);
	return person;
}

// Whoever walks past strikes at the thing, not past it, and whoever is half a step away takes it.
void Player_Hit::FaceTarget() {
	// A second blow within 0.35 s keeps the direction of the first.
	if (_playerControllor->lockRotation) return;
	constexpr double blow = 0.35;   // seconds
	constexpr float reach = 1.6f;   // metres
	constexpr float sideways = 75;  // degrees
	const glm::vec3 here = Owner().Position(), ahead = Owner().Forward();
	std::array<engine::Ref<engine::Collider>, 32> near;
	const int count = engine::PhysicsWorld::Current().OverlapSphere(here + engine::Up, reach, near, engine::Layers::All,
																	engine::Triggers::Ignored);
	// Zero stands for nothing found yet.
	glm::vec3 best(0);
	for (const auto& collider : std::span(near).first(static_cast<std::size_t>(count))) {
		const engine::Object& thing = collider->Owner();
		const auto* person = thing.Get<NpcController>();
		// Neither oneself nor the fan, and nobody who lies on the ground.
		if (!thing.Get<IDamagable>() || thing.Get<engine::CharacterMover>() || thing.Get<Throwable>()) continue;
		if (person && person->Life().isKnocked) continue;
		const glm::vec3 way = (collider->ClosestPoint(here + engine::Up) - here) * glm::vec3(1, 0, 1);
		const bool isNearer = best == glm::vec3(0) || glm::length(way) < glm::length(best);
		// A way of almost no length gives no direction to turn to, and would look like the zero
		// above.
		if (glm::length(way) > 0.05f && isNearer && engine::Angle(ahead, way) < sideways) best = way;
	}
	if (best == glm::vec3(0)) return;
	_playerControllor->desiredDirection = engine::Normalised(best);
	Owner().SetRotation(engine::LookRotation(best));
	_playerControllor->lockRotation = true;
	Later(blow, [this] { _playerControllor->lockRotation = false; });
	constexpr float fist = 0.9f;  // metres that it reaches
	step_.Stop();
	// Walks just far enough for the fist to reach: at 1.5 m the factor is 1 - 0.9 / 1.5 = 0.4, a
	// step of 0.6 m. From 0.9 m or nearer there is no step.
	if (glm::length(best) > fist) step_ = Run(StepCloser(best * (1 - fist / glm::length(best))));
}

// Before the fist arrives.
engine::Routine Player_Hit::StepCloser(glm::vec3 way) {
	constexpr float Seconds = 0.2f;
	auto* mover = Get<engine::CharacterMover>();
	for (float left = Seconds; left > 0; left -= engine::Clock::Delta()) {
		// Each frame covers its share of the way, so at a steady 0.05 s four moves of a quarter
		// each add up to it. The last one is capped by the time left, so as not to overshoot.
		mover->Move(way * (std::min(left, engine::Clock::Delta()) / Seconds));
		co_await engine::NextFrame();
	}
}

// --- those of others

void Player_Hit::TakeHit(const glm::vec3& point, const std::string& npcId) {
	_playerControllor->OnSoundEmitted(Sounds::PunchImpact);
	Get<PlayerFall>()->GetHit(point, npcId);
}

void Player_Hit::CreateHitEffect(const glm::vec3& point) const {
	VFXManager::Show(hitParticle, point);
}

}  // namespace game
