#include <benchmark/benchmark.h>

#include "engine/content/Template.h"
#include "engine/model/Model.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "engine/window/Window.h"

// Run from the project's folder.
namespace engine {
namespace {

void PutStreetCorner(World& world) {
	Content::Open("content");
	Content::Load<Template>("street-corner").Spawn();
	Object& eye = world.Create("Eye");
	eye.SetPosition({-4.5f, 1.7f, -2.5f});
	eye.LookAt({4, 3.2f, 12});
	eye.Add<Camera>();
}

void StreetCornerWithoutAWindow(benchmark::State& state) {
	World world;
	PutStreetCorner(world);
	for (auto _ : state) world.Step(0.016);
}
BENCHMARK(StreetCornerWithoutAWindow)->Unit(benchmark::kMillisecond);

// 1280 x 720, as a player sees it; with smooth edges or without.
void StreetCorner(benchmark::State& state) {
	Window window({.offscreen = true, .smoothEdges = state.range(0) != 0});
	World world;
	PutStreetCorner(world);
	for (auto _ : state) {
		world.Step(0.016);
		window.Present();
	}
}
BENCHMARK(StreetCorner)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->UseRealTime();

void BuildingAllModels(benchmark::State& state) {
	for (auto _ : state) {
		Content::Close();
		Content::Open("content");
		for (const std::string& address : Content::Addresses<Model>()) Content::Load<Model>(address);
	}
}
BENCHMARK(BuildingAllModels)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
