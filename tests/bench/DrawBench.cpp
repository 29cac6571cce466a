/*
 * Measures two scenes, a street corner and a large city, each without a window and with an
 * offscreen one that presents every frame, and finally the loading of the models. The runs without
 * a window show what the world's step costs by itself. Those with a window go by real time, so
 * that waiting for the graphics counts as well. The functions that put up the scenes also open the
 * content, and must run inside an existing World.
 */
#include <benchmark/benchmark.h>

#include "engine/content/Template.h"
#include "engine/model/Model.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"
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

// Blocks as far as the eye can see: 400 houses, 2400 trees, lamps and the like, 200 people.
void PutCity(World& world) {
	Content::Open("content");
	const auto put = [&](const char* model, glm::vec2 place, float turn) {
		Object& object = world.Create(model);
		object.SetPosition({place.x, 0, place.y});
		object.SetRotation(FromEuler({0, turn, 0}));
		object.Add<MeshRenderer>().SetModel(model);
	};
	constexpr std::array houses{"apartment-house", "brick-house", "town-house", "corner-cafe", "hotel", "round-tower"};
	constexpr std::array things{"round-tree", "lamp", "tall-tree", "bench", "trash-can", "blossom-tree"};
	for (int i = 0; i < 400; ++i) {
		// Twenty by twenty corners, 32 apart: i = 0 lies at (-320, -320) and i = 399 at (288,
		// 288).
		const glm::vec2 corner = glm::vec2(i % 20 - 10, i / 20 - 10) * 32.f;
		// As 7 leaves 1 when divided by 6, the six kinds follow each other in turn: i = 8 gives 56
		// % 6 = 2, a town-house.
		put(houses[static_cast<std::size_t>(i * 7 % 6)], corner + glm::vec2(16), 0);
		for (int k = 0; k < 6; ++k) put(things[static_cast<std::size_t>(k)], corner + glm::vec2(6, 4 + k * 4), 90);
		// Only blocks with an even number get a person, which makes 200. Each is five models in
		// the same place, a body and what it wears.
		if (i % 2) continue;
		for (const char* part : {"person", "hoodie", "jeans", "sneakers", "short-hair"})
			put(part, corner + glm::vec2(5, 9), 30);
	}
	Object& eye = world.Create("Eye");
	eye.SetPosition({2, 9, -30});
	eye.SetRotation(FromEuler({22, 0, 0}));
	eye.Add<Camera>();
}

void CityWithoutAWindow(benchmark::State& state) {
	World world;
	PutCity(world);
	for (auto _ : state) world.Step(0.016);
}
BENCHMARK(CityWithoutAWindow)->Unit(benchmark::kMillisecond);

void City(benchmark::State& state) {
	// Made before the world and so destroyed after it: what draws in the world goes while there is
	// still a window.
	Window window({.offscreen = true});
	World world;
	PutCity(world);
	for (auto _ : state) {
		world.Step(0.016);
		window.Present();
	}
}
BENCHMARK(City)->Unit(benchmark::kMillisecond)->UseRealTime();

// 1280 x 720, as a player sees it; with smooth edges or without.
void StreetCorner(benchmark::State& state) {
	Window window({.offscreen = true});
	World world;
	// The argument 0 means Low and 1 means Medium. It is set before the scene is put up, so the
	// first frame already has it.
	world.Use<Renderer>().SetQuality(state.range(0) ? Renderer::Quality::Medium : Renderer::Quality::Low);
	PutStreetCorner(world);
	for (auto _ : state) {
		world.Step(0.016);
		window.Present();
	}
}
BENCHMARK(StreetCorner)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->UseRealTime();

void BuildingAllModels(benchmark::State& state) {
	for (auto _ : state) {
		// Closing first makes each round begin with nothing loaded, even when an earlier benchmark
		// has left the content open.
		Content::Close();
		Content::Open("content");
		for (const std::string& address : Content::Addresses<Model>()) Content::Load<Model>(address);
	}
}
BENCHMARK(BuildingAllModels)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
