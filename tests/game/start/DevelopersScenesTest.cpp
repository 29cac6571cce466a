/*
 * Opens each developers' scene on a simulated device, presses what can be pressed and then looks
 * through the log for failures. PressNext finds one control at a time and the test repeats it
 * until none is left. The scene must still be loaded at the end.
 */
#include <set>

#include "engine/base/Log.h"
#include "engine/session/Session.h"
#include "engine/ui/Selectable.h"
#include "game/online/RoomLine.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/game/ui/ScreenRoom.h"

namespace game {
namespace {

// Nobody who plays notices when one of them is broken.
class DevelopersScenes : public GameOnDevice, public testing::WithParamInterface<const char*> {
protected:
	// One that leads out of the scene isn't for this.
	bool PressNext() {
		// The search starts over after every tap, since a tap may open or remove controls and
		// leave an older list pointing at nothing. Controls are remembered by path. One that can't
		// be tapped now isn't remembered, so it gets another chance once something else has
		// uncovered it.
		for (engine::Selectable* control : device->world.FindAll<engine::Selectable>()) {
			const std::string place = PathOf(control->Owner());
			if (control->Owner().Name() == "title" || pressed_.contains(place)) continue;
			if (!engine::Pointers::Current().Tap(control->Owner())) continue;
			pressed_.insert(place);
			device->Wait(0.5);
			return true;
		}
		return false;
	}
	std::set<std::string> pressed_;
};

TEST_P(DevelopersScenes, DoWhatTheirButtonsSay) {
	const engine::Log::Recorder log;
	// Set before the scene is loaded, so that a scene that connects while it starts already gets a
	// RoomLine.
	engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
	engine::Scenes::Get().Load(GetParam());
	device->Wait(4);
	while (PressNext()) {
	}
	device->Wait(2);
	for (const auto& [level, text] : log.lines) {
		// Errors with other texts are let through; just those that report a failed or missing call
		// count.
		const bool isFault = text.find(" failed") != text.npos || text.find(" to call") != text.npos;
		EXPECT_FALSE(level == engine::Log::Level::Error && isFault) << text;
	}
	EXPECT_TRUE(engine::Scenes::Get().IsLoaded(GetParam()));
	engine::Scenes::Get().Load("Town");  // before its people's minds go
	device->Wait(0.5);
}

INSTANTIATE_TEST_SUITE_P(All, DevelopersScenes,
						 testing::Values("authors-desk", "backend-desk", "npc-demo", "npc-test", "rendezvous",
										 "store-demo", "street-fight"),
						 [](const auto& info) {
							 // Test names may not contain hyphens, so npc-demo becomes npcdemo.
							 std::string name = info.param;
							 std::erase(name, '-');
							 return name;
						 });

}  // namespace
}  // namespace game
