/*
 * Turns a thrown object's contact with the ground into a slippery patch taken from gameObjectPool.
 * Touched works out whether the contact belongs to a throw, lets LayPatch place the patch, and
 * then hands the contact on to Throwable::Touched. Here the object is put away with InActive only
 * when _destroyOnThrow is set.
 */
#include "game/player/things/ThrowableSlippery.h"

#include "engine/physics/Contact.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/kinds/IDamagable.h"
#include "game/core/kinds/IPaintable.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/player/things/Slippery.h"

namespace game {

REGISTER_COMPONENT(ThrowableSlippery);

void ThrowableSlippery::Touched(const engine::Contact& contact) {
	engine::Object& met = Met(contact);
	const bool ground = met.HasTag(ConstStrings::GameObjectsTags::Ground);
	if (_isThrown) {
		inThrowProgess = true;
		_lastIsThrown = _lastIsThrown || shouldEffectGround;
	} else if (_lastIsThrown) {
		inThrowProgess = true;
	}
	// With shouldEffectGround a throw that hits a wall first counts too: _lastIsThrown carries it
	// to a ground contact at which _isThrown is already false.
	const bool landed = ground && inThrowProgess;
	if (landed) LayPatch(contact.point);
	if (_isThrown && isPaintable) PaintAll(met, color);
	Throwable::Touched(contact);
	if (!_destroyOnThrow || !(damagable || landed)) return;
	inThrowProgess = false;
	InActive();
}

void ThrowableSlippery::LayPatch(const glm::vec3& place) {
	_lastIsThrown = false;
	engine::Object& patch = gameObjectPool->Get();
	patch.SetPosition(place + offsetUp);
	// Whatever takes it off the street brings it back.
	patch.Get<PooledGameObject>()->Release = true;
	if (auto* slippery = patch.Get<Slippery>()) slippery->SetThrowableItem(this);
}

}  // namespace game
