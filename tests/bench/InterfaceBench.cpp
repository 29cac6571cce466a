/*
 * Measures what a screen costs while nothing on it changes: each round settles the interface and
 * paints it again. The screen is a template put together from JSON and spawned into the world, and
 * the numbers of its elements and painted quads are reported beside the time.
 */
#include <benchmark/benchmark.h>

#include "engine/content/Template.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"

namespace engine {
namespace {

// A screen of about 300 elements: rows with a sign, two texts and a button.
Object& Screen() {
	Content::Open("content");
	Json rows = Json::array();
	for (int i = 0; i < 38; ++i) {
		rows.push_back(ParseJsonText(R"({"use": "ui/ListRow", "set": {
			"icon": {"Picture": {"sprite": "money"}},
			"title": {"Label": {"text": "A friend of the player"}},
			"detail": {"Label": {"text": "<color=grape>1,200</color> followers"}}},
			"children": [{"use": "ui/Button", "set": {"text": {"Label": {"text": "Follow"}}}}]})"));
	}
	// 38 rows in 3 columns make 13 lines. With the spacing that is 1804 x 1064, which just fits
	// the screen of 1920 x 1080.
	Content::Put("template", "bench",
				 {{"name", "Screen"},
				  {"Canvas", Json::object()},
				  {"children",
				   {{{"name", "grid"},
					 {"RectTransform", {{"at", "Stretch"}}},
					 {"GridLayout", {{"columns", 3}, {"cellSize", {600, 80}}, {"spacing", 2}}},
					 {"children", rows}}}}});
	return Content::Load<Template>("bench").Spawn();
}

// Counts the object itself and all below it, so one without children gives 1.
int Count(const Object& object) {
	int count = 1;
	for (const auto& child : object.Children()) count += Count(*child);
	return count;
}

void InterfaceAtRest(benchmark::State& state) {
	World world;
	Object& screen = Screen();
	Interface& interface = Interface::Current();
	interface.SetScreen({1920, 1080});
	// Settled and painted once before the measuring starts, so that the first layout isn't part of
	// the time.
	interface.Settle();
	std::size_t quads = interface.Paint().quads.size();
	for (auto _ : state) {
		interface.Settle();
		quads = interface.Paint().quads.size();
	}
	state.counters["elements"] = Count(screen);
	state.counters["quads"] = static_cast<double>(quads);
	Content::Close();
}
BENCHMARK(InterfaceAtRest)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine
