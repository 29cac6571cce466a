/*
 * Fills a disc around its owner with pooled throwables up to maxObject, and replaces those that
 * report their end after a random delay. objectList is the shared count: Spawn tops it up,
 * SpawnOne adds to it and OnItemGone takes from it.
 */
#include "game/world/props/SpawnInCircle.h"

#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/player/things/Throwable.h"

namespace game {

REGISTER_COMPONENT(SpawnInCircle);

void SpawnInCircle::Started() {
	if (spawnOnStart) Spawn();
}

void SpawnInCircle::Spawn() {
	// Refs that have gone null would count as present. With maxObject 5 and three live items left,
	// two are spawned.
	std::erase_if(objectList, [](const auto& item) { return !item; });
	throwableCount = maxObject - static_cast<int>(objectList.size());
	for (int i = 0; i < throwableCount; ++i) SpawnOne();
}

void SpawnInCircle::SpawnOne() {
	engine::Object& object = objectPool->Get();
	const glm::vec2 place = engine::Random::InDisc() * radius;
	object.SetPose(Owner().Position() + glm::vec3(place.x, 1, place.y),
				   engine::FromEuler({0, static_cast<float>(engine::Random::Below(360)), 0}));
	auto* item = object.Get<Throwable>();
	item->OnDestroy.Add(this, &SpawnInCircle::OnItemGone);
	objectList.emplace_back(item);
}

void SpawnInCircle::OnItemGone(Throwable& item) {
	std::erase(objectList, engine::Ref<Throwable>(&item));
	// SpawnOne subscribes whatever the pool hands out, so the old subscription must go first.
	item.OnDestroy.Remove(this, &SpawnInCircle::OnItemGone);
	if (respawnAfterHit) Later(engine::Random::Range(minTimeSpawn, maxTimeSpawn), &SpawnInCircle::SpawnOne);
}

}  // namespace game
