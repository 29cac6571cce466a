/*
 * Spawns its effect, unrotated, at the point its Throwable reports through OnHit. It listens from
 * Enabled to Disabled, so switching the object off and on doesn't add a second listener.
 */
#include "game/player/things/ThrowableHit.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(ThrowableHit);

void ThrowableHit::Enabled() {
	throwable = Get<Throwable>();
	throwable->OnHit.Add(this, &ThrowableHit::SpawnHitEffect);
}

void ThrowableHit::Disabled() {
	throwable->OnHit.Remove(this, &ThrowableHit::SpawnHitEffect);
}

void ThrowableHit::SpawnHitEffect(const glm::vec3& position) {
	vfx->Spawn(position, {1, 0, 0, 0});
}

}  // namespace game
