#pragma once

#include <vector>

#include "game/core/pools/GameObjectPool.h"
#include "game/world/props/InteractableProps.h"

namespace engine {
class Animator;
}

namespace game {

class PooledGameObject;

// Throws something out when it is hit, so many times in its life.
class InteractableSpawner : public InteractableProps {
public:
	void Damage(engine::Object& attacker) override;

protected:
	void Started() override;
	void Disabled() override;

private:
	void ThrowOut();
	engine::Routine CoolDown();

	engine::Asset<GameObjectPool> pool;
	int maxObj = 10;
	float yPosition = 0;  // in the world, metres
	float angleForceMultiplier = 0.5f;
	float yForce = 2;
	float minRadius = 0.5f;  // of the ring in which they appear, metres
	float maxRadius = 1;
	float minAngle = 180;  // degrees, from x to z
	float maxAngle = 360;
	float coolDown = 3;  // seconds
	bool canHit = true;
	std::vector<engine::Ref<PooledGameObject>> poolList;
	engine::Ref<engine::Animator> animator;
	BOOST_DESCRIBE_CLASS(InteractableSpawner, (InteractableProps), (), (),
						 (pool, maxObj, yPosition, angleForceMultiplier, yForce, minRadius, maxRadius, minAngle,
						  maxAngle, coolDown))
};

}  // namespace game
