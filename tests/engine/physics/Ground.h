/*
 * Gives physics tests a world with a floor, and helpers that create walls, boxes, balls and
 * trigger zones in it. Wall is the base of Box and Zone: Box adds a body so that it falls, Zone
 * turns the collider into a trigger. Run then steps the world in frames of equal length.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"

namespace engine {

// A wide floor at height 0, and quick ways to put things on it.
class Ground : public testing::Test {
protected:
	Ground() {
		// The clock is shared by all tests, so each has to start it afresh.
		Clock::Reset();
		// 1 m thick with its centre at -0.5, so the upper face is at 0.
		Wall({0, -0.5f, 0}, {200, 1, 200}).SetName("Floor");
	}

	Object& Wall(const glm::vec3& centre, const glm::vec3& size, const glm::vec3& turn = glm::vec3(0)) {
		Object& wall = world.Create("Wall");
		wall.SetPose(centre, FromEuler(turn));
		wall.Add<BoxCollider>().SetSize(size);
		return wall;
	}
	Object& Box(const glm::vec3& centre, float size = 1) {
		Object& box = Wall(centre, glm::vec3(size));
		box.SetName("Box");
		box.Add<RigidBody>();
		return box;
	}
	Object& Ball(const glm::vec3& centre, float radius = 0.2f) {
		Object& ball = world.Create("Ball");
		ball.SetPosition(centre);
		ball.Add<SphereCollider>().SetRadius(radius);
		ball.Add<RigidBody>();
		return ball;
	}
	Object& Zone(const glm::vec3& centre, const glm::vec3& size) {
		Object& zone = Wall(centre, size);
		zone.SetName("Zone");
		zone.Get<BoxCollider>()->SetTrigger(true);
		return zone;
	}

	void Run(double seconds, double frame = 1 / 60.0) {
		// The small margin keeps rounding in the sum from adding one more frame; Run(0.02, 0.02)
		// is exactly one step.
		for (double passed = 0; passed < seconds - 1e-6; passed += frame) world.Step(frame);
	}
	PhysicsWorld& Physics() { return PhysicsWorld::Current(); }

	World world;
};

}  // namespace engine
