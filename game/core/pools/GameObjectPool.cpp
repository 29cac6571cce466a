/*
 * Builds the asset's object pool at its first use and keeps it afterwards.
 */
#include "game/core/pools/GameObjectPool.h"

namespace game {

REGISTER_ASSET(GameObjectPool);

ObjectPool& GameObjectPool::Pool() const {
	if (!_pool) _pool = std::make_unique<ObjectPool>(*_pooledGameobject, maxSize);
	return *_pool;
}

}  // namespace game
