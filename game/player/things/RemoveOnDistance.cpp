/*
 * Counts how long an object has been out of sight and takes it away once timeToRemove is reached.
 * A Throwable leaves through its own InActive, while other objects are released to their pool, if
 * they have one, and switched off here.
 */
#include "game/player/things/RemoveOnDistance.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/pools/PooledGameObject.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(RemoveOnDistance);

void RemoveOnDistance::BecameInvisible() {
	currentTime = 0;
	hidden = true;
}

void RemoveOnDistance::Frame() {
	if (!hidden) return;
	const auto* item = Get<Throwable>();
	// A hand pauses the count without resetting it: after 2 hidden seconds and a pick, 1 more
	// second is enough once it is let go, unless it was seen meanwhile.
	if (item && item->isPicked) return;
	currentTime += engine::Clock::Delta();
	if (currentTime >= timeToRemove) Remove();
}

void RemoveOnDistance::Remove() {
	hidden = false;
	currentTime = 0;
	// Who put it there can send another, and its pool has it back.
	if (auto* item = Get<Throwable>()) return item->InActive();
	if (auto* pooled = Get<PooledGameObject>()) pooled->Release = true;
	Owner().SetActive(false);
}

}  // namespace game
