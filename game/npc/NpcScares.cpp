/*
 * Watches for two kinds of trouble: the player's car, and water or smells. Update judges the near
 * car, pushes the person out of one that overlaps them, then drips the particle effect at their
 * feet. The car flags are set from outside through CarComes and CarHits and also by the checks
 * here. The reactions to water and smells are coroutines that outlast many frames, so they note
 * the life number at the start and give up once it differs after a wait.
 */
#include "game/npc/NpcScares.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/behaviour/BehaviourTree.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/Effect.h"
#include "game/npc/NpcActivity.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcGait.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/crowd/TrafficManager.h"
#include "game/npc/mood/Stats.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(NpcScares);

using engine::Clock;
using Parameters = ConstStrings::AnimatorStrings;

void NpcScares::Created() {
	npc_ = Get<NpcController>();
}

void NpcScares::Update() {
	CheckCarThreat();
	MakeWay();
	StepOnFoot();
}

void NpcScares::Reset() {
	CarLeaves();
	CarToAvoid = nullptr;
	CarRB = nullptr;
}

// --- a car with the player in it

void NpcScares::CarComes(engine::Object& car) {
	CarIsNear = true;
	CarToAvoid = &car;
	CarRB = car.Get<engine::RigidBody>();
}

// CarIsNear and CarRB stay as they were, so CheckCarThreat goes on judging this car only if
// CarComes has announced it.
void NpcScares::CarHits(engine::Object& car) {
	CarToAvoid = &car;
	CarIsHitting = true;
}

void NpcScares::CheckCarThreat() {
	if (npc_->Life().Invincible || !CarIsNear || !CarToAvoid) return;
	threatCheckCooldown -= Clock::Delta();
	if (threatCheckCooldown > 0) return;
	// Adding the rate instead of setting it keeps the overshoot, so the checks average one per 0.1
	// seconds whatever the frame length.
	threatCheckCooldown += threatCheckRate;
	const float speed = CarRB ? glm::length(CarRB->Velocity()) : 0;
	// Leaving here also keeps the division by speed below away from zero. A car without a rigid
	// body counts as standing still.
	if (speed <= 1) return CarMisses();
	const glm::vec3 way = CarToAvoid->Position() - Owner().Position();
	const float secondsToHit = std::min(glm::length(way) / speed, timetoHitThreshold);
	// The threat grows from 0, at two seconds or more away, towards 1 at contact. A car 5 metres
	// off at speed 10 needs 0.5 seconds, which gives 1 - 0.5 / 2 = 0.75.
	Get<engine::BehaviourTree>()->SetVariable("CarThreat", 1 - secondsToHit / timetoHitThreshold);
	const float angle = engine::Angle(engine::Normalised(way), CarToAvoid->Forward());
	// The way points from the person to the car, so a car facing them gives an angle near 180 and
	// one with its back to them an angle near 0. Both count, as it may be reversing. A wider angle
	// does not clear the flag.
	if (angle < threatAngle || angle > 180 - threatAngle) CarIsHitting = true;
}

// Nobody is within a car, whether it drives, was parked there or is called: they are out of it on the nearest side.
void NpcScares::MakeWay() {
	constexpr float broad = 0.28f;  // metres
	const engine::BoxCollider* body = TrafficManager::CarAt(Owner().Position(), broad);
	if (!body) return;
	const engine::Object& car = body->Owner();
	const glm::vec3 within = car.ToLocal(Owner().Position()) - body->Centre();
	const glm::vec3 half = body->Size() * 0.5f + broad;
	// The distance to each side of the box, widened by the person's own breadth. With half.x 1.28
	// and within.x 1, the way to the right is 0.28 and to the left 2.28. Height plays no part.
	std::array<glm::vec3, 4> ways{car.Right() * (half.x - within.x), -car.Right() * (half.x + within.x),
								  car.Forward() * (half.z - within.z), -car.Forward() * (half.z + within.z)};
	std::ranges::sort(ways, {}, [](const glm::vec3& way) { return glm::length(way); });
	// The shortest way is tried first, and a longer one only if Push refuses it.
	for (const glm::vec3& way : ways) {
		if (npc_->Gait->Push(way)) break;
	}
	const bool drivesAtThem = CarIsNear && CarToAvoid.Get() == &car && CarRB && glm::length(CarRB->Velocity()) > 1;
	if (drivesAtThem) {
		CarIsHitting = !npc_->Life().Invincible;
	} else if (npc_->Life().CurrentGoal == NPCGoal::None && !npc_->Activity->WalksAbout()) {
		npc_->LeavePlace();
		npc_->EvaluateState();
	}
}

// --- water and smells

engine::Task<bool> NpcScares::StandAndWaitIdle() {
	NpcActivity& activity = *npc_->Activity;
	if (!activity.IsSitting()) co_return false;
	const int life = npc_->Life().number;
	if (npc_->animator->IsIn(Parameters::Idle)) {
		activity.ResetState();
	} else {
		activity.StopRoleAnimation();
		while (life == npc_->Life().number && !npc_->animator->IsIn(Parameters::GettingUp))
			co_await engine::NextFrame();
		if (life != npc_->Life().number) co_return true;
	}
	activity.SetSitting(false);
	activity.SetStandingAnim();
	co_return true;
}

// Panic lasts for the given seconds, after which the sitting flag is put back as it was found. The
// life is checked after both waits, since the same object may by then serve somebody else.
engine::Task<> NpcScares::RunFromSprinkler(int duration) {
	const int life = npc_->Life().number;
	const bool wasSitting = co_await StandAndWaitIdle();
	if (life != npc_->Life().number) co_return;
	npc_->Activity->SetActionOveride(NpcAction::Panic);
	co_await engine::Milliseconds(duration * 1000);
	if (life != npc_->Life().number) co_return;
	npc_->Activity->OverrideAction(NpcAction::None);
	npc_->Activity->SetSitting(wasSitting);
	npc_->Moods->StatsCtrl->DeactivateAllStats(true);
	npc_->SetCowradState(true);
	npc_->Moods->PlayEmoji(Emotion::Angry);
	npc_->Moods->PlayAudio(Emotion::Angry);
	npc_->EvaluateState();
	npc_->RevaluateState();
}

// The hold begins only after the first reaction has run its duration; until then IsHeld and HeldBy
// still tell of the earlier state. The template is used after the waits, so it must outlive them.
engine::Task<> NpcScares::RunFromEffect(engine::Ref<Effect> sourceEffect, NpcAction npcAction, int duration,
										const engine::Template* vfx) {
	if (npc_->Life().Invincible) co_return;
	const int life = npc_->Life().number;
	const bool wasSitting = co_await StandAndWaitIdle();
	if (life != npc_->Life().number) co_return;
	npc_->Gait->StopMovement();
	npc_->Activity->SetActionOveride(npcAction);
	co_await engine::Milliseconds(duration * 1000);
	if (life != npc_->Life().number) co_return;
	npc_->Activity->SetSitting(wasSitting);
	// The previous effect has to let go before its reference is overwritten below.
	if (effect && inSpecialOverride) effect->Forget(npc_);
	npc_->Activity->OverrideAction(NpcAction::None);
	inSpecialOverride = true;
	npc_->Moods->StatsCtrl->DeactivateAllStats(true);
	effect = sourceEffect;
	AttachOnFoot(vfx);
	// Sent last, so that whatever answers the event already finds the hold and its source in
	// place.
	Get<engine::BehaviourTree>()->SendEvent("Emote");  // in which they grumble
}

// Unlike RunFromEffect, this neither spares the invincible nor waits for a sitting person to rise,
// and it records no source effect. Afterwards the person's home moves to the given position and
// they walk there.
engine::Task<> NpcScares::RunFromEffectTutorial(NpcAction npcAction, int duration, glm::vec3 position,
												const engine::Template* vfx) {
	const int life = npc_->Life().number;
	npc_->Gait->StopMovement();
	npc_->Activity->SetActionOveride(npcAction);
	npc_->Moods->PlayEmoji(Emotion::Disgust);
	co_await engine::Milliseconds(duration * 1000);
	if (life != npc_->Life().number) co_return;
	npc_->Moods->StopEmoji();
	npc_->Moods->StatsCtrl->DeactivateAllStats(true);
	inSpecialOverride = true;
	npc_->Activity->Override(NPCBehavior::FollowPath, NpcAction::Idle);
	npc_->SetHome(position, npc_->Life().StartRotation);
	npc_->GoTo(position);
	AttachOnFoot(vfx);
}

void NpcScares::AttachOnFoot(const engine::Template* vfx) {
	if (!vfx || !VFXManager::Instance) return;
	engine::Object& shown = VFXManager::Instance->GetEffect(*vfx);
	shown.SetParent(&Owner(), false);
	shown.SetLocalPosition(glm::vec3(0));
	SetVFXOnFoot(shown.GetInChildren<engine::ParticleEffect>());
}

void NpcScares::EndEffect() {
	npc_->Moods->StopEmoji();
	inSpecialOverride = false;
	SetVFXOnFoot(nullptr);
	effect = nullptr;
}

// Nothing that held it knows it any more.
void NpcScares::BreakFree() {
	// Forget must come first, because EndEffect clears the reference. EndEffect alone does not
	// tell the effect.
	if (effect) effect->Forget(npc_);
	EndEffect();
}

// Also serves to end the effect: null hides the present one and leaves StepOnFoot with nothing to
// do.
void NpcScares::SetVFXOnFoot(engine::ParticleEffect* vfx) {
	if (onFootVFX) onFootVFX->Owner().SetActive(false);  // back to its pool
	onFootVFX = vfx;
	currentVfxOnFootTime = vfxOnFootCooldown;
}

void NpcScares::StepOnFoot() {
	if (!onFootVFX) return;
	if (currentVfxOnFootTime < 0) {
		currentVfxOnFootTime = vfxOnFootCooldown;
		onFootVFX->Emit(1);
	} else {
		currentVfxOnFootTime -= Clock::Delta();
	}
}

}  // namespace game
