// What the object system itself costs.

#include <benchmark/benchmark.h>

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace {

using namespace engine;

class Idle : public Component {
	BOOST_DESCRIBE_CLASS(Idle, (Component), (), (), ())
};
REGISTER_COMPONENT(Idle);

class Ticking : public Component {
public:
	int ticks = 0;

private:
	void Frame() override { ++ticks; }
	BOOST_DESCRIBE_CLASS(Ticking, (Component), (ticks), (), ())
};
REGISTER_COMPONENT(Ticking);

// 10,000 objects with three components each; one in ten has work to do in every frame.
void AFrameOfTenThousandObjects(benchmark::State& state) {
	World world;
	for (int i = 0; i < 10'000; ++i) {
		Object& object = world.Create("Thing");
		object.Add<Idle>();
		object.Add<Idle>();
		if (i % 10 == 0)
			object.Add<Ticking>();
		else
			object.Add<Idle>();
	}
	world.Step(0.01);
	for (auto _ : state) world.Step(0.01);
}
BENCHMARK(AFrameOfTenThousandObjects)->Unit(benchmark::kMillisecond);

// A thousand copies of a template of ten objects, made and destroyed.
void AThousandCopies(benchmark::State& state) {
	World world;
	Json root = {{"name", "Root"}, {"Idle", Json::object()}, {"Ticking", Json::object()}, {"children", Json::array()}};
	for (int i = 0; i < 9; ++i) {
		root["children"].push_back({{"name", "Part"}, {"Idle", Json::object()}, {"Ticking", Json::object()}});
	}
	Content::Put("template", "BenchTree", root);
	const Template& tree = Content::Load<Template>("BenchTree");
	for (auto _ : state) {
		std::vector<Object*> copies;
		for (int i = 0; i < 1000; ++i) copies.push_back(&tree.Spawn());
		for (Object* copy : copies) copy->Destroy();
		world.Step(0.01);
	}
	Content::Close();
}
BENCHMARK(AThousandCopies)->Unit(benchmark::kMillisecond);

}  // namespace
