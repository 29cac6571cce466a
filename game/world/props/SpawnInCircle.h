#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/pools/GameObjectPool.h"

namespace game {

class Throwable;

// Keeps things to throw lying about a place.
class SpawnInCircle : public engine::Component {
public:
	// As many as are missing.
	void Spawn();

protected:
	void Started() override;

private:
	void SpawnOne();
	void OnItemGone(Throwable& item);

	engine::Asset<GameObjectPool> objectPool;
	int maxObject = 5;
	float radius = 2;  // metres
	bool spawnOnStart = true;
	float minTimeSpawn = 1;  // seconds until another one comes for one that is gone
	float maxTimeSpawn = 5;
	bool respawnAfterHit = true;
	std::vector<engine::Ref<Throwable>> objectList;
	int throwableCount = 0;
	BOOST_DESCRIBE_CLASS(SpawnInCircle, (engine::Component), (Spawn), (),
						 (objectPool, maxObject, radius, spawnOnStart, minTimeSpawn, maxTimeSpawn, respawnAfterHit))
};

}  // namespace game
