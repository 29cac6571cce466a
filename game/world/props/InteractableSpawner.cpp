/*
 * A hit always gives the usual reaction of a prop, but throws something out only if the cooldown
 * is over and fewer than `maxObj` things have been thrown. `poolList` only grows, so its size is
 * the number thrown so far, not the number still lying about.
 */
#include "game/world/props/InteractableSpawner.h"

#include "engine/animation/Animator.h"
#include "engine/base/Maths.h"
#include "engine/base/Random.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/core/pools/PooledGameObject.h"

namespace game {

REGISTER_COMPONENT(InteractableSpawner);

void InteractableSpawner::Started() {
	animator = Owner().GetInChildren<engine::Animator>();
}

void InteractableSpawner::Damage(engine::Object& attacker) {
	InteractableProps::Damage(attacker);
	if (!canHit || static_cast<int>(poolList.size()) >= maxObj) return;
	canHit = false;
	ThrowOut();
	Run(CoolDown());
}

void InteractableSpawner::ThrowOut() {
	engine::Object& object = pool->Get();
	auto* pooled = object.Get<PooledGameObject>();
	pooled->Release = true;
	const float angle = engine::Random::Range(minAngle, maxAngle);
	const float radius = engine::Random::Range(minRadius, maxRadius);
	// An angle of 270 gives (0, 0, -1): the object appears on the -z side, 0.5 to 1 m away with
	// the default radii, with a yaw of 180 - 270 = -90. The default angles of 180 to 360 all keep
	// to that side.
	const glm::vec3 way(std::cos(glm::radians(angle)), 0, std::sin(glm::radians(angle)));
	const glm::vec3 here = Owner().Position();
	object.SetPose({here.x + way.x * radius, yPosition, here.z + way.z * radius},
				   engine::FromEuler({0, 180 - angle, 0}));
	// The push uses the same direction as the offset, so with a positive multiplier the object
	// flies on outwards while `yForce` lifts it.
	if (auto* body = object.Get<engine::RigidBody>())
		body->AddForce(way * angleForceMultiplier + engine::Up * yForce, engine::ForceMode::Impulse);
	if (animator) animator->SetTrigger(ConstStrings::AnimatorStrings::Interact);
	poolList.emplace_back(pooled);
}

engine::Routine InteractableSpawner::CoolDown() {
	co_await engine::Seconds(coolDown);
	canHit = true;
}

void InteractableSpawner::Disabled() {
	canHit = true;  // the wait ends here
	InteractableProps::Disabled();
}

}  // namespace game
