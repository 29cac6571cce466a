#include <set>

#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Selectable.h"
#include "game/player/controls/Controls.h"
#include "tests/game/ui/ScreenRoom.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

// Somebody who presses all that there is, each thing once, and goes back by Escape when nothing new is in sight.
class EveryButton : public TheCity {
protected:
	static std::string PlaceOf(const engine::Object& object) {
		std::string place = PathOf(object);
		std::erase_if(place, [](unsigned char c) { return std::isdigit(c); });  // one of a row stands for all
		return place;
	}
	// Ways out of a screen come last.
	bool PressNew() { return PressNew(false) || PressNew(true); }
	bool PressNew(bool isWayOut) {
		// These lead out of the city.
		static const std::set<std::string, std::less<>> never{"mainMenu", "quit"};
		static const std::set<std::string, std::less<>> out{"close",  "exit",       "homeBar",
															"resume", "background", "cancel"};
		for (engine::Selectable* control : device->world.FindAll<engine::Selectable>()) {
			engine::Object& object = control->Owner();
			const std::string& name = object.Name();
			if (never.contains(name) || (out.contains(name) || name.starts_with("close")) != isWayOut) continue;
			const std::string place = PlaceOf(object);
			const bool inCity = Controls::Current().AreFree();
			if (pressed_.contains(place) || !engine::Pointers::Current().Tap(object)) continue;
			pressed_.insert(place);
			if (inCity)
				opener_ = place;
			else
				fruitful_.insert(opener_);
			trail_ += place + "\n";
			device->Wait(0.7);
			return true;
		}
		return false;
	}
	// One step back at a time. What is only shown for a while goes by itself.
	bool GoesBackToTheCity() {
		for (int i = 0; i < 40 && !Controls::Current().AreFree(); ++i) {
			const bool isQuestion = WhatIsOpen().ends_with("DialogBox");
			Hold("escape", 0.1);
			device->Wait(1);
			// A question wants an answer.
			if (isQuestion && WhatIsOpen().ends_with("DialogBox")) Hold("enter", 0.1);
			while (PressNew()) {
			}
		}
		return Controls::Current().AreFree();
	}

	static std::string WhatIsOpen() {
		const engine::FocusArea* area = engine::Focus::Current().Area();
		return area ? PathOf(area->Owner()) : "no screen, but the controls are held";
	}

	std::set<std::string> pressed_;
	std::string opener_;              // pressed last in the city
	std::set<std::string> fruitful_;  // that led to something new, and are worth another look
	std::string trail_;               // since the player was last free to walk
};

// Takes minutes, so it runs only when asked for: --gtest_also_run_disabled_tests --gtest_filter='EveryButton*'
TEST_F(EveryButton, DISABLED_LeavesAWayBackToTheCity) {
	Enter();
	engine::Interface::Current().SetScreen({1600, 720});
	device->Wait(3);
	do {
		trail_.clear();
		while (PressNew()) {
		}
		ASSERT_TRUE(GoesBackToTheCity()) << WhatIsOpen() << " after\n" << trail_;
		for (const std::string& opener : fruitful_) pressed_.erase(opener);
		fruitful_.clear();
	} while (!trail_.empty());
	EXPECT_GT(pressed_.size(), 100U);
}

}  // namespace
}  // namespace game
