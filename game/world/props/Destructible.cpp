/*
 * The first contact with something on the player's layer lets the body rotate and starts a wait of
 * three seconds, after which the object is switched off. `loose_` is never set back, so later
 * contacts start no second wait.
 */
#include "game/world/props/Destructible.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"

namespace game {

REGISTER_COMPONENT(Destructible);

void Destructible::Created() {
	// A body assigned beforehand is kept.
	if (!_rigidbody) _rigidbody = Get<engine::RigidBody>();
	playerLayerMask.bits = engine::Layers::Mask({ConstStrings::LayerStrings::PLAYER});
}

void Destructible::Touched(const engine::Contact& contact) {
	if (loose_ || !playerLayerMask.Has(contact.other.Owner().Layer())) return;
	loose_ = true;
	_rigidbody->FreezeRotation(false);
	Run(Vanish());
}

engine::Routine Destructible::Vanish() {
	co_await engine::Seconds(3);
	Owner().SetActive(false);
}

}  // namespace game
