/*
 * Measures frames of a town in which 100 people walk about, in three ways that can be set side by
 * side: nav agents with bodies, whole characters spawned from a template, and Detour's own crowd
 * on the same navigation mesh. Each benchmark first calls BuildTown, which sets the random seed
 * and finishes the mesh, and only then Somewhere, which needs that mesh to find ground for the
 * walkers.
 */
#include <DetourCommon.h>
#include <DetourCrowd.h>
#include <benchmark/benchmark.h>

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/content/Template.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavRegion.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/RigidBody.h"

namespace {

using namespace engine;

// A square of 120 m with a house every 15 m.
void BuildTown(World& world) {
	Clock::Reset();
	Random::Seed(1);
	// The box is 1 high around the origin, so its top lies at 0.5, the height at which Somewhere
	// looks for ground.
	world.Create("Floor").Add<BoxCollider>().SetSize({140, 1, 140});
	// 7 x 7 = 49 houses, with their middles from -45 to 45. Each is 6 wide, which leaves streets
	// of 9 between them.
	for (int x = -3; x <= 3; ++x) {
		for (int z = -3; z <= 3; ++z) {
			Object& house = world.Create("House");
			house.SetPosition({x * 15, 3, z * 15});
			house.Add<BoxCollider>().SetSize({6, 6, 6});
		}
	}
	world.Create("Region").Add<NavRegion>().SetSize({120, 8, 120});
	// The houses and the region must exist by now, and the mesh must be finished before Somewhere
	// is called, which would search for ever on a mesh without ground.
	world.Step(0);
	NavMesh::Current().Finish();
}

// Draws places up to 55 from the middle, within the region that reaches to 60, and draws again
// when the mesh has no ground close by, as can happen where a house stands.
glm::vec3 Somewhere() {
	for (;;) {
		const glm::vec3 place(Random::Range(-55.f, 55.f), 0.5f, Random::Range(-55.f, 55.f));
		if (const auto ground = NavMesh::Current().Nearest(place, 1)) return ground->position;
	}
}

// Frames of 60 a second with people who walk about for ever, each with a body that things bump into.
void WalkersWithCollision(benchmark::State& state) {
	World world;
	BuildTown(world);
	std::vector<NavAgent*> agents;
	for (int i = 0; i < state.range(0); ++i) {
		Object& object = world.Create("Walker");
		object.SetPosition(Somewhere());
		object.Add<CapsuleCollider>().SetCentre({0, 1, 0});
		object.Get<CapsuleCollider>()->SetRadius(0.3f);
		// Kinematic, so that collisions and gravity don't move the body while the agent leads it.
		object.Add<RigidBody>().SetKinematic(true);
		agents.push_back(&object.Add<NavAgent>());
		agents.back()->speed = 1.5f;
	}
	for (auto _ : state) {
		for (NavAgent* agent : agents) {
			if (agent->HasArrived()) agent->SetDestination(Somewhere());
		}
		world.Step(1 / 60.0);
	}
	// Shows whether the measured frames were worth measuring: the number of agents that still move
	// faster than 1, of their 1.5, after the last frame.
	const auto walking =
		std::count_if(agents.begin(), agents.end(), [](const NavAgent* a) { return glm::length(a->Velocity()) > 1; });
	state.counters["walking"] = static_cast<double>(walking);
}
BENCHMARK(WalkersWithCollision)->Arg(100)->Unit(benchmark::kMillisecond);

// The same with all that makes them people: animated bodies, and a behaviour tree each that sends them about.
void WalkersWithMinds(benchmark::State& state) {
	Content::Open("content");
	{
		World world;
		BuildTown(world);
		const auto& stroller = Content::Load<Template>("proving-stroller");
		for (int i = 0; i < state.range(0); ++i) stroller.Spawn(Somewhere(), {1, 0, 0, 0});
		for (auto _ : state) world.Step(1 / 60.0);
	}
	Content::Close();
}
BENCHMARK(WalkersWithMinds)->Arg(100)->Unit(benchmark::kMillisecond);

// The same walk with Detour's crowd alone: no objects, no bodies, its usual settings.
void DetoursCrowdAlone(benchmark::State& state) {
	World world;
	BuildTown(world);
	dtCrowd* crowd = dtAllocCrowd();
	// The crowd keeps a pointer to the world's mesh without owning it, so the world has to stay as
	// long as the crowd is used.
	crowd->init(static_cast<int>(state.range(0)), 0.6f, const_cast<dtNavMesh*>(&NavMesh::Current().Polygons()));
	dtCrowdAgentParams params{};
	params.radius = 0.3f;
	params.height = 1.8f;
	params.maxAcceleration = 12;
	params.maxSpeed = 1.5f;
	params.collisionQueryRange = 2.4f;
	params.pathOptimizationRange = 9;
	params.updateFlags =
		DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_OBSTACLE_AVOIDANCE | DT_CROWD_OPTIMIZE_VIS | DT_CROWD_OPTIMIZE_TOPO;
	for (int i = 0; i < state.range(0); ++i) {
		const glm::vec3 place = Somewhere();
		crowd->addAgent(&place.x, &params);
	}
	const dtQueryFilter filter;
	const glm::vec3 within(1);
	for (auto _ : state) {
		for (int i = 0; i < state.range(0); ++i) {
			const dtCrowdAgent& agent = *crowd->getAgent(i);
			// Neither without a target nor on the way to a valid one. Such agents are left alone,
			// as are those still more than 0.2 from their target. A new agent has no target, so
			// the first frame sends everybody off.
			const bool searching =
				agent.targetState != DT_CROWDAGENT_TARGET_NONE && agent.targetState != DT_CROWDAGENT_TARGET_VALID;
			if (searching ||
				(agent.targetState == DT_CROWDAGENT_TARGET_VALID && dtVdist(agent.npos, agent.targetPos) > 0.2f)) {
				continue;
			}
			const glm::vec3 place = Somewhere();
			dtPolyRef polygon = 0;
			glm::vec3 on;
			// Searches a box that reaches 1 to each side of the place, and gives the polygon and
			// the point on it, which requestMoveTarget needs together.
			crowd->getNavMeshQuery()->findNearestPoly(&place.x, &within.x, &filter, &polygon, &on.x);
			crowd->requestMoveTarget(i, polygon, &on.x);
		}
		crowd->update(1 / 60.f, nullptr);
	}
	dtFreeCrowd(crowd);
}
BENCHMARK(DetoursCrowdAlone)->Arg(100)->Unit(benchmark::kMillisecond);

}  // namespace
