#include <benchmark/benchmark.h>

#include "engine/base/Clock.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

// What things that only stand there cost: a city of 5,000 of them with 200 zones, in which nothing moves.
void StandingCity(benchmark::State& state) {
	Clock::Reset();
	World world;
	for (int i = 0; i < 5200; ++i) {
		Object& thing = world.Create("Thing");
		thing.SetPosition({i % 72 * 6, 1, i / 72 * 6});
		thing.Add<BoxCollider>().SetSize(glm::vec3(i % 26 == 0 ? 10 : 2));
		thing.Get<BoxCollider>()->SetTrigger(i % 26 == 0);
	}
	world.Step(0.02);
	for (auto _ : state) world.Step(0.02);
}
BENCHMARK(StandingCity)->Unit(benchmark::kMillisecond);

}  // namespace
