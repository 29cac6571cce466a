/*
 * A hit shows the pop effect, marks a pooled balloon for release and switches off its collider and
 * visible object. Enabling it again makes it whole only if it belongs to a pool; otherwise it
 * stays popped.
 */
#include "game/world/props/Balloon.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(Balloon);

void Balloon::Enabled() {
	InteractableProps::Enabled();
	pooledGameObject = Get<PooledGameObject>();
	if (isPop && pooledGameObject && pooledGameObject->Pool) SetWhole(true);
}

void Balloon::Damage(engine::Object& attacker) {
	// Keeps a popped balloon from sounding and reporting a second hit.
	if (isPop) return;
	InteractableProps::Damage(attacker);
	VFXManager::Show(balloonPop, balloonPopPosition->Position());
	if (pooledGameObject) pooledGameObject->Release = true;
	SetWhole(false);
}

void Balloon::SetWhole(bool whole) {
	isPop = !whole;
	if (auto* collider = Get<engine::Collider>()) collider->SetEnabled(whole);
	balloonObj->SetActive(whole);
}

}  // namespace game
