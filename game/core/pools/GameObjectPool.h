#pragma once

#include "engine/content/Template.h"
#include "game/core/pools/ObjectPool.h"

namespace game {

// The pool of one kind of thing, named by all who hand such things out: "Apples.pool.json".
// The asset outlives scenes; its objects go with the scene that made them.
class GameObjectPool {
public:
	engine::Object& Get() const { return Pool().Get(); }
	void Clear() const { Pool().Clear(); }

private:
	ObjectPool& Pool() const;

	engine::Asset<engine::Template> _pooledGameobject;
	int maxSize = 20;  // that may wait at a time
	mutable std::unique_ptr<ObjectPool> _pool;
	BOOST_DESCRIBE_CLASS(GameObjectPool, (), (), (), (_pooledGameobject, maxSize))
};

}  // namespace game

template <>
struct engine::AssetKind<game::GameObjectPool> : engine::RecordAsset<game::GameObjectPool> {
	static constexpr auto Name = "pool";
};
