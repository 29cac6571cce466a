/*
 * Returns a marked object once, taking the mark off before the pool gets it.
 */
#include "game/core/pools/PooledGameObject.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(PooledGameObject);

void PooledGameObject::Disabled() {
	if (!Pool || !Release) return;
	Release = false;
	Pool->Release(Owner());
}

}  // namespace game
