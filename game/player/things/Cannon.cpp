/*
 * Fires a pooled bullet from the muzzle, with a sound and an effect that rides on it. Use starts
 * the cooldown, and Frame counts it down and allows the next shot.
 */
#include "game/player/things/Cannon.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/sound/AudioSource.h"
#include "game/core/ConstStrings.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/player/things/Throwable.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Cannon);

void Cannon::Started() {
	throwable = Get<Throwable>();
	audioSource = Get<engine::AudioSource>();
}

void Cannon::Frame() {
	// At the start canBeUsed is false and the cooldown 0, so the first frame makes it ready.
	if (!canBeUsed) {
		_playCooldown -= engine::Clock::Delta();
		canBeUsed = _playCooldown <= 0;
	}
	// While carried it takes the root's rotation, whatever way the hand is turned.
	if (throwable && throwable->isPicked) Owner().SetRotation(Owner().Root().Rotation());
}

void Cannon::Use(engine::Object& user) {
	if (!canBeUsed) return;
	canBeUsed = false;
	_playCooldown = _playRate;
	if (auto* body = user.GetInChildren<engine::Animator>())
		body->SetTrigger(ConstStrings::PlayerAnimatorStrings::Shoot);
	if (audioSource && sound) audioSource->PlayOneShot(*sound);

	engine::Object& bullet = bulletPool->Get();
	// The place comes from the muzzle but the direction from the root, so the bullet flies where
	// the carrier faces.
	bullet.SetPose(muzzle->Position(), Owner().Root().Rotation());
	if (!bulletVfx || !VFXManager::Instance) return;
	engine::Object& effect = VFXManager::Instance->GetEffect(*bulletVfx);
	effect.SetParent(&bullet, false);
	effect.SetLocalPosition(glm::vec3(0));
	effect.SetLocalRotation({1, 0, 0, 0});
}

}  // namespace game
