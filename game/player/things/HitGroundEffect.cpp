/*
 * Shows a particle effect at the point of the ground closest to this object.
 */
#include "game/player/things/HitGroundEffect.h"

#include "engine/physics/Collider.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/sound/VFXManager.h"

namespace game {

REGISTER_COMPONENT(HitGroundEffect);

void HitGroundEffect::TriggerEntered(engine::Collider& other) {
	// Further pieces of ground touched before TriggerLeft clears the flag show nothing.
	if (hitGround || !other.Owner().HasTag(ConstStrings::GameObjectsTags::Ground)) return;
	hitGround = true;
	VFXManager::Show(hitParticle, other.ClosestPoint(Owner().Position()));
}

void HitGroundEffect::TriggerLeft(engine::Collider& other) {
	if (other.Owner().HasTag(ConstStrings::GameObjectsTags::Ground)) hitGround = false;
}

}  // namespace game
