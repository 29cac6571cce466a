/*
 * Tests how a CharacterMover carries a figure over floors, walls, steps, slopes and loose things.
 * Walk drives it with SimpleMove once a frame and records in roughest how unevenly it went, which
 * is how the tests find jitter that the final place wouldn't show. Expected places follow from
 * speed, time and the figure's radius of 0.3 m.
 */
#include "engine/physics/CharacterMover.h"

#include "engine/physics/CapsuleCollider.h"
#include "tests/engine/physics/Ground.h"

namespace engine {
namespace {

class Walking : public Ground {
protected:
	Walking() {
		walker.SetName("Walker");
		mover = &walker.Add<CharacterMover>();
	}
	// Walks for a while and remembers how it went.
	void Walk(const glm::vec3& velocity, double seconds) {
		roughest = 0;
		glm::vec3 before = walker.Position();
		glm::vec3 step(0);
		for (double passed = 0; passed < seconds; passed += 1 / 60.0) {
			world.Step(1 / 60.0);
			mover->SimpleMove(velocity);
			const glm::vec3 next = walker.Position() - before;
			// Compares the way made in this frame with that of the frame before. The first 0.1 s
			// are left out, since starting from rest is a jump too.
			if (passed > 0.1) roughest = std::max(roughest, glm::length(next - step));
			step = next;
			before = walker.Position();
		}
	}
	Object& walker = world.Create("Walker");
	CharacterMover* mover;
	float roughest = 0;  // largest change of the way made in a frame, metres
};

TEST_F(Walking, GoesAsFastAsItIsTold) {
	Walk({0, 0, 4}, 1);
	EXPECT_NEAR(walker.Position().z, 4, 0.1f);
	EXPECT_NEAR(walker.Position().y, 0, 0.01f);
	EXPECT_TRUE(mover->IsOnGround());
	EXPECT_LT(roughest, 1e-3f);
}

TEST_F(Walking, SlidesAlongWallsWithoutJitter) {
	Wall({0, 1, 2}, {20, 2, 1});
	Walk({2, 0, 3}, 2);
	// The wall's near face is at z = 1.5, and 1.5 - 0.3 = 1.2. Sideways nothing is lost: 2 m/s for
	// 2 s give 4 m.
	EXPECT_NEAR(walker.Position().z, 1.2f, 0.02f) << "a radius away from the wall";
	EXPECT_NEAR(walker.Position().x, 4, 0.15f) << "and on along it";
	Walk({2, 0, 3}, 1);
	EXPECT_LT(roughest, 2e-3f);
	Wall({7, 1, 0}, {1, 2, 20});
	Walk({2, 0, 3}, 2);
	Walk({2, 0, 3}, 1);
	EXPECT_LT(roughest, 2e-3f) << "still in a corner";
	// The second wall's face is at x = 6.5, so the figure has to stop at about 6.2.
	EXPECT_LT(walker.Position().x, 6.25f);
}

TEST_F(Walking, ClimbsKerbsAndStairsButNoWalls) {
	Wall({0, 0.075f, 3}, {10, 0.15f, 2});  // a kerb
	Wall({0, 0.15f, 5}, {10, 0.3f, 2});    // one more step
	Wall({0, 0.5f, 7}, {10, 1, 2});        // too high
	// 2.8 m lead onto the kerb, which covers z = 2 to 4.
	Walk({0, 0, 2}, 1.4);
	EXPECT_NEAR(walker.Position().y, 0.15f, 0.02f);
	EXPECT_LT(roughest, 0.05f) << "lifted, not thrown up";
	Walk({0, 0, 2}, 3);
	EXPECT_NEAR(walker.Position().y, 0.3f, 0.02f);
	// The last block begins at z = 6 and is 0.7 m higher than the step before it, so it stops the
	// figure a radius earlier.
	EXPECT_NEAR(walker.Position().z, 5.7f, 0.05f);
	Walk({0, 0, -2}, 3);
	EXPECT_NEAR(walker.Position().y, 0, 0.02f) << "and down again";
	EXPECT_TRUE(mover->IsOnGround());
}

TEST_F(Walking, ClimbsGentleSlopesOnly) {
	struct Case {
		float degrees;
		bool climbs;
	};
	for (const auto& [degrees, climbs] : {Case{25, true}, Case{40, true}, Case{60, false}}) {
		Object& ramp = Wall({0, 0, 0}, {4, 1, 20}, {-degrees, 0, 0});
		const glm::vec3 up = ramp.Up();
		// Puts the ramp's upper face through the floor at z = 2: the centre goes half the
		// thickness below that point and 9 m up the slope. As half the length is 10 m, the last
		// metre is sunk into the floor and leaves no edge to climb.
		ramp.SetPosition(glm::vec3(0, 0, 2) - up * 0.5f + ramp.Forward() * 9.f);
		walker.SetPosition({0, 0, 0});
		Walk({0, 0, 3}, 2);
		EXPECT_EQ(walker.Position().y > 1, climbs) << degrees << " degrees led to " << walker.Position().y;
		Walk(glm::vec3(0), 1);
		const glm::vec3 stood = walker.Position();
		Walk(glm::vec3(0), 1);
		EXPECT_LT(glm::distance(stood, walker.Position()), 0.01f) << "stands still at " << degrees;
		// The next ramp goes to the same place, so this one has to leave first.
		ramp.Destroy();
	}
}

TEST_F(Walking, FallsUnlessItOnlyMoves) {
	walker.SetPosition({0, 5, 0});
	for (int i = 0; i < 30; ++i) {
		world.Step(1 / 60.0);
		mover->Move({0, 0, 0.05f});
	}
	EXPECT_NEAR(walker.Position().y, 5, 1e-3f);
	// Move knows no gravity: 30 * 0.05 = 1.5 m forwards, and the height stays.
	EXPECT_NEAR(walker.Position().z, 1.5f, 1e-3f);
	EXPECT_FALSE(mover->IsOnGround());
	Walk(glm::vec3(0), 0.5);
	// The fall begins from rest, so the time spent hovering has built up no speed: 9.81 * 0.5 *
	// 0.5 / 2 is about 1.2 m.
	EXPECT_NEAR(walker.Position().y, 5 - 9.81f * 0.125f, 0.15f);
	Walk(glm::vec3(0), 2);
	EXPECT_NEAR(walker.Position().y, 0, 0.01f);
	EXPECT_TRUE(mover->IsOnGround());
}

TEST_F(Walking, KicksLightThingsAsideAndStopsAtHeavyOnes) {
	Object& ball = Ball({0, 0.2f, 1.5f});
	Walk({0, 0, 4}, 1);
	EXPECT_GT(ball.Position().z, 4);
	EXPECT_NEAR(walker.Position().z, 4, 0.1f);
	Object& crate = Box({0, 0.5f, 7});
	crate.Get<RigidBody>()->SetMass(200);
	ball.Destroy();
	Walk({0, 0, 4}, 1.5);
	// Half the crate and the radius make 0.8 m between the centres; 0.75 leaves some tolerance.
	EXPECT_LT(walker.Position().z, crate.Position().z - 0.75f);
}

TEST_F(Walking, LeavesWhatItCarriesAndIgnoresAlone) {
	Object& item = Box({0, 1, 0.5f}, 0.5f);
	// The item overlaps the figure's own way and would block it if children counted as obstacles.
	item.Get<RigidBody>()->SetKinematic(true);
	item.SetParent(&walker);
	Object& ghost = Wall({0, 1, 2}, {4, 2, 0.5f});
	mover->Ignore(*ghost.Get<Collider>());
	Walk({0, 0, 4}, 1);
	EXPECT_NEAR(walker.Position().z, 4, 0.1f);
}

TEST_F(Walking, StaysOutOfWhatComesAtIt) {
	Object& van = Wall({0, 1, -4}, {2, 2, 3});
	van.Add<RigidBody>().SetKinematic(true);
	for (int i = 0; i < 120; ++i) {
		van.SetPosition(van.Position() + glm::vec3(0, 0, 0.05f));
		world.Step(1 / 60.0);
		mover->SimpleMove(glm::vec3(0));
	}
	// The van moves 120 * 0.05 = 6 m and would pass right over the figure. Its front is 1.5 m
	// before its centre, so with the radius the figure ends about 1.8 m ahead, though it is never
	// told to walk.
	EXPECT_GT(walker.Position().z, van.Position().z + 1.7f);
	EXPECT_NEAR(walker.Position().y, 0, 0.05f);
}

}  // namespace
}  // namespace engine
