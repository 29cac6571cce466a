/*
 * Sets off a stink that lasts effectDuration when the can is hit. OnInteractableHit switches the
 * effect on, subscribes to those who enter it and starts StopStinking. EndStink undoes this,
 * either when the time is up or when the can is disabled, and isActive tells whether there is
 * anything to undo.
 */
#include "game/world/props/TrashCan.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/Effect.h"
#include "game/world/props/SpawnInCircle.h"

namespace game {

REGISTER_COMPONENT(TrashCan);

void TrashCan::Enabled() {
	InteractablePropsNPC::Enabled();
	_animator = Owner().GetInChildren<engine::Animator>();
}

void TrashCan::Damage(engine::Object& attacker) {
	DetectNearbyObjects();
	InteractableProps::Damage(attacker);
	if (_animator) _animator->SetTrigger(ConstStrings::AnimatorStrings::Interact);
}

void TrashCan::SetNpcState(NpcController* npc) {
	Count(npc);
	stinkEffect->Startffect(npc);
}

void TrashCan::OnInteractableHit() {
	PlayInteractableAudio();
	// A further hit only plays the sound: it neither subscribes again nor prolongs the stink.
	if (std::exchange(isActive, true)) return;
	stinkEffect->isActive = true;
	stinkEffect->Owner().SetLocalScale(glm::vec3(_radius));
	stinkEffect->Owner().SetActive(true);
	stinkEffect->OnEnterEffect.Add(this, &TrashCan::CountWhoEnters);
	Run(StopStinking());
}

engine::Routine TrashCan::StopStinking() {
	co_await engine::Seconds(effectDuration);
	EndStink();
}

void TrashCan::EndStink() {
	isActive = false;
	npcsEffected.clear();
	// The effect may be gone by now, so the can's own state is reset before this check.
	if (!stinkEffect) return;
	stinkEffect->OnEnterEffect.Remove(this, &TrashCan::CountWhoEnters);
	stinkEffect->isActive = false;
	stinkEffect->Owner().SetActive(false);
}

void TrashCan::Disabled() {
	if (isActive) EndStink();
	InteractablePropsNPC::Disabled();
}

}  // namespace game
