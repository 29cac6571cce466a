/*
 * Runs a timed spray that a hit starts or sets back to its full time. Frame counts _time down and
 * turns the top part until EndEffect stops the water, the sound and the wet feet of those in
 * npcsEffected. The trigger methods give drops to people who walk in during the spray and take
 * them off when they leave.
 */
#include "game/world/props/Sprinkler.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/Collider.h"
#include "engine/render/ParticleEffect.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcController.h"
#include "game/npc/NpcScares.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Sprinkler);

void Sprinkler::Damage(engine::Object& attacker) {
	OnSoundStopped(Sounds::InteractablePropsSprinkler);
	DetectNearbyObjects();
	InteractableProps::Damage(attacker);
}

void Sprinkler::SetNpcState(NpcController* npc) {
	if (Count(npc)) npc->Scares->RunFromSprinkler(npcWaitTime);
}

void Sprinkler::OnInteractableHit() {
	PlayInteractableAudio();
	// Set before the early return, so a hit during the spray prolongs it without starting the
	// effects twice.
	_time = timeRotate;
	if (std::exchange(_isRotating, true)) return;
	sprinklerEffect->SetLocalScale(glm::vec3(_radius));
	sprinklerEffect->SetActive(true);
	for (const auto& water : waterVFX) water->Play();
}

void Sprinkler::Frame() {
	if (!_isRotating) return;
	_time -= engine::Clock::Delta();
	if (_time <= 0) return EndEffect();
	// The curve is read by the share of time gone: with 5 seconds in all and 2 left, at 0.6.
	const float pace = curveRotate.At((timeRotate - _time) / timeRotate);
	// By the default values, a curve value of 1 gives 30 degrees a second.
	const float turn = rotateAngle * speedRotate * engine::Clock::Delta() * pace;
	topPart->SetRotation(engine::FromEuler({0, turn, 0}) * topPart->Rotation());
}

void Sprinkler::EndEffect() {
	_isRotating = false;
	for (const auto& water : waterVFX) water->Stop();
	sprinklerEffect->SetActive(false);
	// The list is emptied before the walk, so the next spray starts with nobody in it.
	for (const auto& npc : std::exchange(npcsEffected, {})) {
		if (npc) npc->Scares->SetVFXOnFoot(nullptr);
	}
	OnSoundStopped(Sounds::InteractablePropsSprinkler);
}

void Sprinkler::Disabled() {
	if (_isRotating) EndEffect();
	InteractablePropsNPC::Disabled();
}

// --- wet feet

void Sprinkler::TriggerEntered(engine::Collider& other) {
	auto* npc = _isRotating ? other.Owner().Get<NpcController>() : nullptr;
	if (!npc || !onFootVFX || !VFXManager::Instance) return;
	engine::Object& drops = VFXManager::Instance->GetEffect(*onFootVFX);
	drops.SetParent(&npc->Owner(), false);
	// Counted from the new parent, so it must follow SetParent.
	drops.SetLocalPosition(glm::vec3(0));
	npc->Scares->SetVFXOnFoot(drops.Get<engine::ParticleEffect>());
}

void Sprinkler::TriggerLeft(engine::Collider& other) {
	if (auto* npc = other.Owner().Get<NpcController>()) npc->Scares->SetVFXOnFoot(nullptr);
}

}  // namespace game
