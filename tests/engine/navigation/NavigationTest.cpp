/*
 * Tests the navigation mesh and the agents that walk on it, in a small world with a floor and a
 * street. A test first places its walls, then Survey adds a region and finishes the mesh, and only
 * then are questions asked or agents sent off. Agents move while the world is stepped, so the
 * agent tests set a destination, run some frames and look at where the object ended up. Distances
 * found on the mesh are compared with a tolerance, as its edges only lie near the real ones.
 */
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavArea.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavObstacle.h"
#include "engine/navigation/NavRegion.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/TriangleMesh.h"
#include "tests/engine/physics/Ground.h"

namespace engine {
namespace {

// A square of 40 m with a street along z in its middle, from x = -4 to 4.
class Town : public Ground {
protected:
	Town() {
		// The street is a trigger, so it marks an area without standing in anyone's way. It is 80
		// m long and reaches past the region, which ends 20 m from the middle.
		Object& street = Zone({0, 0, 0}, {8, 1, 80});
		street.Add<NavArea>().SetArea("Street");
	}
	void Survey() {
		world.Create("Region").Add<NavRegion>().SetSize({40, 10, 40});
		// A step of no length lets the region start without any time passing; Finish then
		// completes the mesh at once instead of over many frames.
		world.Step(0);
		Mesh().Finish();
	}
	NavAgent& Walker(const glm::vec3& place) {
		Object& object = world.Create("Walker");
		object.SetPosition(place);
		return object.Add<NavAgent>();
	}
	// Frames until it has arrived; -1 when it never does.
	double WalkTime(NavAgent& agent, double most = 30) {
		// The result is in simulated seconds and leaves out the step in which it arrived, so an
		// arrival in the first step gives 0.
		for (double passed = 0; passed < most; passed += 1 / 60.0) {
			world.Step(1 / 60.0);
			if (agent.HasArrived()) return passed;
		}
		return -1;
	}
	NavMesh& Mesh() { return NavMesh::Current(); }
	const uint32_t street = NavMesh::AreaMask("Street");
	const uint32_t walkable = NavMesh::AreaMask("Walkable");
};

TEST_F(Town, KnowsItsAreas) {
	Wall({10, 1, 10}, {6, 2, 6});
	Survey();
	ASSERT_TRUE(Mesh().Nearest({10, 0, 0}, 0.5f));
	EXPECT_NEAR(Mesh().Nearest({10, 0, 0}, 0.5f)->position.y, 0, 1e-3f) << "feet stand on the ground";
	// The street's edge at x = 4 is 6 m away: too far for a reach of 5, within one of 15.
	EXPECT_FALSE(Mesh().Nearest({10, 0, 0}, 5, street));
	const auto beside = Mesh().Nearest({10, 0, 0}, 15, street);
	ASSERT_TRUE(beside);
	EXPECT_NEAR(beside->position.x, 4, 0.3f);
	EXPECT_NEAR(beside->distance, 6, 0.3f);
	// The building spans 7 to 13 in x and z, so from its middle neither the ground outside nor the
	// roof at height 2 is within 1 m.
	EXPECT_FALSE(Mesh().Nearest({10, 0.2f, 10}, 1)) << "inside a building";
	EXPECT_FALSE(Mesh().Nearest({100, 0, 0}, 15));
	EXPECT_NEAR(Mesh().Nearest({10, 2.5f, 10}, 1)->position.y, 2, 0.06f) << "on its roof";
}

TEST_F(Town, HousesAreSolidUnlessTheyAreMeantToBeEntered) {
	// Four walls and a roof, without a floor.
	const auto box = Collider::BoxSurface({4, 2, 4});
	std::vector<uint32_t> corners;
	for (uint32_t i = 0; i < box.size(); ++i) {
		// The surface comes as six corners a face, two triangles each; leaving out the third six
		// opens the bottom.
		if (i / 6 != 2) corners.push_back(i);
	}
	const auto shell = std::make_shared<TriangleMesh>(box, corners);
	for (const float z : {-10.f, 10.f}) {
		Object& house = world.Create("House");
		house.SetPosition({10, 2, z});
		house.Add<MeshCollider>().SetMesh(shell);
		// Only the house at z = 10 gets a NavArea, and that alone makes its inside count as
		// ground.
		if (z > 0) house.Add<NavArea>();
	}
	Survey();
	EXPECT_FALSE(Mesh().Nearest({10, 0, -10}, 1));
	EXPECT_TRUE(Mesh().Nearest({10, 0, 10}, 1));
}

TEST_F(Town, FindsTheEdgeOfAStreet) {
	Survey();
	const auto edge = Mesh().ClosestEdge({3, 0, 0}, street);
	ASSERT_TRUE(edge);
	EXPECT_NEAR(edge->position.x, 4, 0.3f);
	EXPECT_NEAR(edge->position.z, 0, 0.5f);
	EXPECT_NEAR(Mesh().ClosestEdge({10, 0, 2}, street)->position.x, 4, 0.3f) << "from outside";
	// No ground here has this area, so there is no edge to find.
	EXPECT_FALSE(Mesh().ClosestEdge({3, 0, 0}, NavMesh::AreaMask("Canal")));
}

TEST_F(Town, RaysStayOnTheirArea) {
	Survey();
	const auto hit = Mesh().Raycast({0, 0, 0}, {10, 0, 0}, street);
	ASSERT_TRUE(hit) << "the street ends before";
	EXPECT_NEAR(hit->position.x, 4, 0.3f);
	// The target lies 1 m below the ground, which doesn't count as a hit.
	EXPECT_FALSE(Mesh().Raycast({0, 0, 0}, {0, -1, 10}, street)) << "free all the way";
	// A ray that begins off the given areas reports nothing, just like one that is free, so a
	// missing hit alone doesn't prove that the way is clear.
	EXPECT_FALSE(Mesh().Raycast({10, 0, 0}, {0, -1, 0}, street)) << "it doesn't begin on the street";
	EXPECT_FALSE(Mesh().Raycast({10, 0, 0}, {-10, 0, 0}));
}

TEST_F(Town, GoesRoundWhatStandsThere) {
	Wall({10, 1, 0}, {1, 2, 20});
	Survey();
	const auto path = Mesh().Path({6, 0, 0}, {14, 0, 0});
	ASSERT_GE(path.size(), 4u);
	float length = 0;
	for (std::size_t i = 1; i < path.size(); ++i) length += glm::distance(path[i - 1], path[i]);
	// The way bends round two corners, each kept 0.3 m off the wall, which spans 9.5 to 10.5 in x
	// and ends at z = 10. That gives 3.2 across and 10.3 along on both sides, and 1 + 2 * 0.3 =
	// 1.6 past the end, about 23.2 m in all.
	EXPECT_NEAR(length, 2 * std::hypot(3.2f, 10.3f) + 1.6f, 1);
	EXPECT_TRUE(Mesh().Path({6, 0, 0}, {60, 0, 0}).empty());
}

TEST_F(Town, IsSurveyedALittleInEachFrame) {
	world.Create("Region").Add<NavRegion>().SetSize({190, 10, 190});
	int frames = 0;
	// IsReady isn't believed before two steps have passed, so an answer from before the region has
	// started can't end the loop. Finish is left out on purpose here, as it would do all the work
	// in one go.
	for (; frames < 100 && (frames < 2 || !Mesh().IsReady()); ++frames) world.Step(1 / 60.0);
	EXPECT_GT(frames, 8);
	EXPECT_LT(frames, 100);
	EXPECT_TRUE(Mesh().Nearest({90, 0, 90}, 1));
	world.FindObject("Region")->Destroy();
	world.Step(0);
	EXPECT_FALSE(Mesh().Nearest({90, 0, 90}, 1)) << "goes with its scene";
}

// --- agents

TEST_F(Town, AgentWalksThereAtItsSpeed) {
	Survey();
	NavAgent& agent = Walker({-10, 0, 0});
	agent.speed = 4;
	ASSERT_TRUE(agent.SetDestination({10, 0, 0}));
	// SetDestination only accepts the target; the path itself is there after the next step.
	EXPECT_TRUE(agent.PathPending());
	EXPECT_FALSE(agent.HasArrived());
	world.Step(1 / 60.0);
	EXPECT_FALSE(agent.PathPending());
	EXPECT_NEAR(agent.RemainingDistance(), 20, 0.1f);
	// 20 m at 4 m/s take 5 s, and speeding up and slowing down add a little.
	EXPECT_NEAR(WalkTime(agent), 5.5, 0.7);
	EXPECT_LT(glm::distance(agent.Owner().Position(), {10, 0, 0}), 0.15f);
	EXPECT_NEAR(agent.Owner().Forward().x, 1, 0.02f);
	const glm::vec3 arrived = agent.Owner().Position();
	Run(1);
	EXPECT_LT(glm::distance(agent.Owner().Position(), arrived), 0.15f) << "and stays";
}

TEST_F(Town, AgentStopsWithinItsStoppingDistance) {
	Survey();
	NavAgent& agent = Walker({-10, 0, 0});
	agent.stoppingDistance = 2;
	agent.SetDestination({0, 0, 0});
	ASSERT_GT(WalkTime(agent), 0);
	Run(1);
	EXPECT_NEAR(agent.Owner().Position().x, -2, 0.6f);
	EXPECT_LT(glm::length(agent.Velocity()), 0.05f);
}

TEST_F(Town, StoppedAgentKeepsItsPathAndGoesOnFromWhereItWasPut) {
	Survey();
	NavAgent& agent = Walker({-10, 0, 0});
	agent.isStopped = true;
	ASSERT_TRUE(agent.SetDestination({10, 0, 0}));
	// The agent must not write its own place or heading back while it is stopped. After 60 frames
	// the shoves add up to 60 * 0.05 = 3 m in z, and the last turn is 3 * 59 = 177 degrees.
	for (int i = 0; i < 60; ++i) {  // code turns and shoves it meanwhile
		agent.Owner().SetRotation(FromEuler({0, 3.f * static_cast<float>(i), 0}));
		agent.Owner().SetPosition(agent.Owner().Position() + glm::vec3(0, 0, 0.05f));
		world.Step(1 / 60.0);
	}
	EXPECT_NEAR(agent.Owner().Position().x, -10, 1e-3f);
	EXPECT_NEAR(agent.Owner().Position().z, 3, 1e-3f);
	EXPECT_NEAR(agent.Owner().Forward().x, std::sin(glm::radians(177.f)), 1e-3f);
	// The remaining way is measured from where it was shoved to, 20 m across and 3 m aside, about
	// 20.2 m.
	EXPECT_NEAR(agent.RemainingDistance(), std::hypot(20.f, 3.f), 0.2f);
	agent.isStopped = false;
	EXPECT_GT(WalkTime(agent), 0);
	EXPECT_LT(glm::distance(agent.Owner().Position(), {10, 0, 0}), 0.15f);
}

TEST_F(Town, DisabledAgentLeavesTheObjectAloneAndResumesThere) {
	Survey();
	NavAgent& agent = Walker({-10, 0, 0});
	agent.SetDestination({10, 0, 0});
	Run(0.5);
	agent.SetEnabled(false);
	EXPECT_FALSE(agent.SetDestination({0, 0, 0}));
	agent.Owner().SetPosition({5, 0, 15});
	Run(0.5);
	EXPECT_EQ(agent.Owner().Position(), glm::vec3(5, 0, 15));
	agent.SetEnabled(true);
	// The new path has to begin at the place set while it was disabled; an agent that still
	// believed in its old place would pull z away from 15.
	ASSERT_TRUE(agent.SetDestination({10, 0, 15}));
	Run(0.3);
	EXPECT_NEAR(agent.Owner().Position().z, 15, 0.05f);
	EXPECT_GT(agent.Owner().Position().x, 5.1f);
}

TEST_F(Town, ClearedPathLeavesNothingToWalk) {
	Survey();
	NavAgent& agent = Walker({-10, 0, 0});
	agent.SetDestination({10, 0, 0});
	Run(0.5);
	agent.ResetPath();
	EXPECT_EQ(agent.RemainingDistance(), 0);
	EXPECT_FALSE(agent.HasPath());
	// Without any speed left, x can be compared with the place it has right now.
	agent.SetVelocity(glm::vec3(0));
	const float x = agent.Owner().Position().x;
	Run(0.5);
	EXPECT_NEAR(agent.Owner().Position().x, x, 0.01f);
	EXPECT_TRUE(agent.Warp({3, 0, 3}));
	Run(0.1);
	EXPECT_LT(glm::distance(agent.Owner().Position(), {3, 0, 3}), 0.01f);
	EXPECT_FALSE(agent.SetDestination({100, 0, 0})) << "there is no ground";
	EXPECT_FALSE(agent.Warp({100, 0, 0}));
	// The target is good ground, but the failed Warp before has left the agent without ground to
	// start from.
	EXPECT_FALSE(agent.SetDestination({0, 0, 0})) << "it stands off the ground";
}

TEST_F(Town, AgentKeepsToItsAreas) {
	Survey();
	NavAgent& agent = Walker({10, 0, 0});
	agent.SetAreas(walkable);
	agent.SetDestination({-10, 0, 0});
	Run(8);
	// The street begins at x = 4 and cuts the region in two, so an agent kept to walkable ground
	// can't get further than its edge.
	EXPECT_GT(agent.Owner().Position().x, 3.7f) << "it doesn't cross the street";
}

TEST_F(Town, WalkersDontWalkThroughEachOther) {
	Survey();
	std::vector<NavAgent*> agents;
	for (int i = 0; i < 30; ++i) {
		// They stand evenly on a circle of 12 m and all want to reach the opposite side, so their
		// ways meet in the middle. The 24 m take 12 s at 2 m/s; the remaining 10 s are for going
		// round each other.
		const float turn = 6.2831853f * static_cast<float>(i) / 30;
		const glm::vec3 place(std::sin(turn) * 12, 0, std::cos(turn) * 12);
		agents.push_back(&Walker(place));
		agents.back()->speed = 2;
		agents.back()->SetDestination(-place);
	}
	float closest = 100;
	for (int frame = 0; frame < 60 * 22; ++frame) {
		world.Step(1 / 60.0);
		for (const NavAgent* a : agents) {
			for (const NavAgent* b : agents) {
				if (a != b) closest = std::min(closest, glm::distance(a->Owner().Position(), b->Owner().Position()));
			}
		}
	}
	EXPECT_GT(closest, 0.4f) << "bodies are 0.6 m wide";
	const auto there = std::count_if(agents.begin(), agents.end(), [](const NavAgent* a) { return a->HasArrived(); });
	EXPECT_GE(there, 28);
}

TEST_F(Town, WalkersGoRoundThePlayer) {
	Survey();
	Object& player = world.Create("Player");
	// Five centimetres beside the agent's straight line, so the two ways round aren't quite equal.
	player.SetPosition({0, 0, 0.05f});
	player.Add<NavObstacle>();
	NavAgent& agent = Walker({-5, 0, 0});
	agent.SetDestination({5, 0, 0});
	float closest = 100;
	for (int frame = 0; frame < 60 * 8; ++frame) {
		world.Step(1 / 60.0);
		closest = std::min(closest, glm::distance(agent.Owner().Position(), player.Position()));
	}
	EXPECT_GT(closest, 0.5f);
	EXPECT_TRUE(agent.HasArrived());
	// The obstacle is only avoided and never moved, so its place is compared exactly.
	EXPECT_EQ(player.Position(), glm::vec3(0, 0, 0.05f));
}

}  // namespace
}  // namespace engine
