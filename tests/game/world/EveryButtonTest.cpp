#include <set>

#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Selectable.h"
#include "game/player/GenericInteractable.h"
#include "game/player/controls/Controls.h"
#include "game/ui/tabs/TabController.h"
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
	// What a page holds comes before the other pages, and the ways out of a screen come last.
	enum class Kind { Content, Page, WayOut };
	static Kind KindOf(const engine::Object& object) {
		static const std::set<std::string, std::less<>> out{"close",  "exit",       "homeBar",
															"resume", "background", "cancel"};
		if (out.contains(object.Name()) || object.Name().starts_with("close")) return Kind::WayOut;
		return object.GetInParents<TabController>() ? Kind::Page : Kind::Content;
	}
	bool PressNew() { return PressNew(Kind::Content) || PressNew(Kind::Page) || PressNew(Kind::WayOut); }
	bool PressNew(Kind kind) {
		// These lead out of the city.
		static const std::set<std::string, std::less<>> never{"mainMenu", "quit"};
		for (engine::Selectable* control : device->world.FindAll<engine::Selectable>()) {
			engine::Object& object = control->Owner();
			const std::string& name = object.Name();
			if (never.contains(name) || KindOf(object) != kind) continue;
			const std::string place = PlaceOf(object);
			const bool inCity = Controls::Current().AreFree();
			if (!inCity) ExpectWaysByKeys();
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
	// Arrows lead to every control of the open screen, from wherever they begin.
	void ExpectWaysByKeys() {
		engine::Focus& focus = engine::Focus::Current();
		const engine::FocusArea* area = focus.Area();
		if (!area || !seen_.insert(PathOf(area->Owner()) + std::to_string(pressed_.size())).second) return;
		focus.Select(nullptr);
		focus.Move({0, 0});
		std::vector<engine::Selectable*> reached{focus.Selected()};
		for (std::size_t i = 0; i < reached.size() && reached[i]; ++i) {
			for (const glm::vec2 way : {glm::vec2(1, 0), glm::vec2(-1, 0), glm::vec2(0, 1), glm::vec2(0, -1)}) {
				focus.Select(reached[i]);
				if (reached[i]->TakesMove(way)) continue;
				focus.Move(way);
				if (std::ranges::find(reached, focus.Selected()) == reached.end()) reached.push_back(focus.Selected());
			}
		}
		for (engine::Selectable* control : area->Owner().GetAllInChildren<engine::Selectable>()) {
			if (!control->IsReachedByKeys() || std::ranges::find(reached, control) != reached.end()) continue;
			if (unreached_.insert(PlaceOf(control->Owner())).second)
				ADD_FAILURE() << "No key leads to " << PathOf(control->Owner());
		}
	}
	void PressAll(const std::string& place) {
		trail_ = place + ":\n";
		while (PressNew()) {
		}
		EXPECT_TRUE(GoesBackToTheCity()) << WhatIsOpen() << " after\n" << trail_;
	}

	void HoldControl(std::string_view control) {
		engine::Input::Current().Press(control);
		device->Wait(0.1);
		engine::Input::Current().Release(control);
		device->Frames(2);
	}
	// One step back at a time. What is only shown for a while goes by itself.
	bool GoesBackToTheCity() {
		for (int i = 0; i < 40 && !Controls::Current().AreFree(); ++i) {
			const bool isQuestion = WhatIsOpen().ends_with("DialogBox");
			HoldControl(back_);
			device->Wait(1);
			// A question wants an answer.
			if (isQuestion && WhatIsOpen().ends_with("DialogBox")) HoldControl(confirm_);
			while (PressNew()) {
			}
		}
		return Controls::Current().AreFree();
	}

	static std::string WhatIsOpen() {
		const engine::FocusArea* area = engine::Focus::Current().Area();
		return area ? PathOf(area->Owner()) : "no screen, but the controls are held";
	}

	std::string_view back_ = "<Keyboard>/escape";
	std::string_view confirm_ = "<Keyboard>/enter";
	std::set<std::string> pressed_;
	std::string opener_;              // pressed last in the city
	std::set<std::string> fruitful_;  // that led to something new, and are worth another look
	std::set<std::string> seen_;
	std::set<std::string> unreached_;
	std::string trail_;  // since the player was last free to walk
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

// What is offered at the places of the city: in English with the keyboard, then in Arabic with a gamepad.
TEST_F(EveryButton, DISABLED_LeavesAWayBackFromEveryPlace) {
	Enter();
	engine::Interface::Current().SetScreen({1600, 720});
	device->Wait(3);
	for (engine::Selectable* control : device->world.FindAll<engine::Selectable>())
		pressed_.insert(PlaceOf(control->Owner()));  // what lies over the city has its own test
	const std::set<std::string> overTheCity = pressed_;
	for (const Language language : {Language::English, Language::Arabic}) {
		pressed_ = overTheCity;
		if (language == Language::Arabic) back_ = "<Gamepad>/buttonEast", confirm_ = "<Gamepad>/buttonSouth";
		std::set<std::string> places;
		for (GenericInteractable* place : device->world.FindAll<GenericInteractable>()) {
			const std::string& name = place->Owner().Name();
			// The lobby is another scene.
			if (name == "Lobby entrance" || !place->CanInteract() || !places.insert(name).second) continue;
			// The settings may have been among what was pressed.
			GameSettings::Instance->ChangeLangauge(language == Language::Arabic ? 0 : 1, false);
			place->Interact(Character().Owner());
			device->Wait(2);
			PressAll(name);
		}
		EXPECT_GT(pressed_.size(), overTheCity.size() + 50);
	}
}

}  // namespace
}  // namespace game
