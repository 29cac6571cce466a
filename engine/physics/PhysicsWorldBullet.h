#pragma once

#include <set>

#include "engine/physics/Bullet.h"
#include "engine/physics/PhysicsWorld.h"

namespace engine {

// Decides who meets whom: layers, pairs that ignore each other, triggers.
class Meetings final : public btCollisionDispatcher, public btOverlapFilterCallback {
public:
	explicit Meetings(btCollisionConfiguration* configuration) : btCollisionDispatcher(configuration) {}

	// When two boxes begin to overlap; holds as long as they do.
	bool needBroadphaseCollision(btBroadphaseProxy* one, btBroadphaseProxy* other) const override;
	// In every step.
	bool needsCollision(const btCollisionObject* one, const btCollisionObject* other) override;
	bool needsResponse(const btCollisionObject* one, const btCollisionObject* other) override;
};

struct PhysicsWorld::Bullet {
	btDefaultCollisionConfiguration configuration;
	Meetings meetings{&configuration};
	btDbvtBroadphase broadphase;
	btSequentialImpulseConstraintSolver solver;
	btDiscreteDynamicsWorld world{&meetings, &broadphase, &solver, &configuration};
	std::set<std::pair<int, int>> ignored;  // by the colliders' serials, smaller first
};

}  // namespace engine
