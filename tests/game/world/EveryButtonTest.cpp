#include <set>

#include "engine/session/Session.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Selectable.h"
#include "engine/vehicle/Car.h"
#include "game/online/LobbyTest.h"
#include "game/online/RoomLine.h"
#include "game/player/CityPlayer.h"
#include "game/player/GenericInteractable.h"
#include "game/player/controls/Controls.h"
#include "game/start/PlayersCar.h"
#include "game/ui/HudKeys.h"
#include "game/ui/tabs/TabController.h"
#include "server/Database.h"
#include "tests/game/ui/ScreenRoom.h"
#include "tests/game/world/TheCity.h"

namespace game {
namespace {

// What somebody plays with, and how they press a button, go back, say yes, reach what lies over the city, and
// ask for the menu.
struct Hands {
	const char* name;
	std::string_view press, back, confirm, hud;
	std::string_view menu = "<Keyboard>/escape";
	bool isMouse = false;
};
constexpr Hands AllHands[] = {
	{"Finger", {}, "<Keyboard>/escape", "<Keyboard>/enter", {}},
	{"Mouse", {}, "<Keyboard>/escape", "<Keyboard>/enter", {}, "<Keyboard>/escape", true},
	{"Keyboard", "<Keyboard>/enter", "<Keyboard>/escape", "<Keyboard>/enter", "<Keyboard>/tab"},
	{"Gamepad", "<Gamepad>/buttonSouth", "<Gamepad>/buttonEast", "<Gamepad>/buttonSouth", "<Gamepad>/select",
	 "<Gamepad>/start"},
};
constexpr glm::ivec2 Screens[] = {{1440, 1080}, {1920, 1080}, {2400, 1080}, {1080, 1920}};

using Way = std::tuple<Hands, glm::ivec2, Language>;

// Somebody who presses all that there is, each thing once, and goes back when nothing new is in sight.
// Takes minutes, so it runs only when asked for: --gtest_also_run_disabled_tests --gtest_filter='*EveryButton*'
class EveryButton : public TheCity, public testing::WithParamInterface<Way> {
protected:
	void Arrive() {
		engine::Session::UseLines([] { return std::make_unique<RoomLine>(); });
		Enter();
		engine::Interface::Current().SetScreen(std::get<glm::ivec2>(GetParam()));
		Controls::SetByTouch(hands_.press.empty() && !hands_.isMouse);
		SpeakAsAsked();
		device->Wait(3);
	}
	// The settings may have been among what was pressed.
	void SpeakAsAsked() {
		GameSettings::Instance->ChangeLangauge(std::get<Language>(GetParam()) == Language::Arabic ? 0 : 1, false);
	}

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
	bool PressNew() {
		if (PressNew(Kind::Content) || PressNew(Kind::Page) || PressNew(Kind::WayOut)) return true;
		if (hands_.hud.empty() || !Controls::Current().AreFree()) return false;
		HoldControl(hands_.hud);
		return PressNew(Kind::Content);
	}
	bool PressNew(Kind kind) {
		// These lead out of the city.
		static const std::set<std::string, std::less<>> never{"mainMenu", "quit"};
		for (engine::Selectable* control : device->world.FindAll<engine::Selectable>()) {
			engine::Object& object = control->Owner();
			if (never.contains(object.Name()) || KindOf(object) != kind) continue;
			const std::string place = PlaceOf(object);
			const bool inCity = IsInCity();
			if (!inCity) ExpectToBeUsable();
			if (pressed_.contains(place)) continue;
			server.trouble.frozen = fallsSilent_;
			if (!Use(*control)) continue;
			pressed_.insert(place);
			if (inCity)
				opener_ = place;
			else
				fruitful_.insert(opener_);
			trail_ += place + "\n";
			device->Wait(0.7);
			if (fallsSilent_) BearSilence();
			return true;
		}
		server.trouble.frozen = false;
		return false;
	}
	// The backend has said nothing since the press. If it was asked something, the player goes on without it.
	void BearSilence() {
		if (server.trouble.untaken > 0) {
			device->Wait(6);
			EXPECT_TRUE(GoesBackToTheCity(false)) << WhatIsOpen() << " holds the player after\n" << trail_;
			device->Wait(10);
		}
		server.trouble.frozen = false;
		device->Wait(1);
		server.trouble.untaken = 0;
	}
	bool Use(engine::Selectable& control) {
		if (!hands_.press.empty()) return UseByKeys(control);
		engine::Pointers& pointers = engine::Pointers::Current();
		if (!hands_.isMouse) return pointers.Tap(control.Owner());
		const auto place = pointers.PlaceOf(control.Owner());
		if (!place) return false;
		engine::Input& input = engine::Input::Current();
		input.MoveMouse(*place);
		device->Frames(2);
		input.Press("<Mouse>/leftButton");
		input.TouchBegan(0, *place);
		device->Frames(3);
		input.Release("<Mouse>/leftButton");
		input.TouchEnded(0, *place);
		device->Frames(2);
		return true;
	}
	bool UseByKeys(engine::Selectable& control) {
		engine::Focus& focus = engine::Focus::Current();
		const engine::FocusArea* area = focus.Area();
		if (!area || !control.IsReachedByKeys() || !control.Owner().IsWithin(area->Owner())) return false;
		if (!focus.IsShown()) focus.Move({0, 0});
		focus.Select(&control);
		if (control.TakesText()) return true;
		HoldControl(hands_.press);
		return true;
	}

	// Arrows, and Tab where they don't, lead to every control of the open screen; all of it can be read and is there.
	void ExpectToBeUsable() {
		engine::Focus& focus = engine::Focus::Current();
		const engine::FocusArea* area = focus.Area();
		if (!area || !seen_.insert(PathOf(area->Owner()) + std::to_string(pressed_.size())).second) return;
		const glm::vec2 screen = engine::Interface::Current().Screen();
		ExpectRoom(device->world, " after\n" + trail_, screen.x);
		engine::Selectable* before = focus.Selected();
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
			focus.Select(reached[i]);
			focus.Next();
			if (std::ranges::find(reached, focus.Selected()) == reached.end()) reached.push_back(focus.Selected());
		}
		focus.Select(before);
		for (engine::Selectable* control : area->Owner().GetAllInChildren<engine::Selectable>()) {
			if (!control->IsReachedByKeys() || std::ranges::find(reached, control) != reached.end()) continue;
			if (unreached_.insert(PlaceOf(control->Owner())).second)
				ADD_FAILURE() << "No key leads to " << PathOf(control->Owner()) << " after\n" << trail_;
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
	// Free to walk or drive, or among the buttons that lie over the city.
	static bool IsInCity() {
		const engine::FocusArea* area = engine::Focus::Current().Area();
		return Controls::Current().AreFree() || (area && area->Owner().Get<HudKeys>());
	}
	// One step back at a time. What is only shown for a while goes by itself.
	bool GoesBackToTheCity(bool looksAround = true) {
		for (int i = 0; i < 40 && !Controls::Current().AreFree(); ++i) {
			const bool isQuestion = WhatIsOpen().ends_with("DialogBox");
			HoldControl(hands_.back);
			device->Wait(1);
			// A question wants an answer.
			if (isQuestion && WhatIsOpen().ends_with("DialogBox")) HoldControl(hands_.confirm);
			while (looksAround && !IsInCity() && PressNew()) {
			}
		}
		return Controls::Current().AreFree();
	}

	static std::string WhatIsOpen() {
		const engine::FocusArea* area = engine::Focus::Current().Area();
		return area ? PathOf(area->Owner()) : "no screen, but the controls are held";
	}

	// As often as something new comes to light.
	void PressAllOverTheCity() {
		do {
			trail_.clear();
			while (PressNew()) {
			}
			ASSERT_TRUE(GoesBackToTheCity()) << WhatIsOpen() << " after\n" << trail_;
			SpeakAsAsked();
			for (const std::string& opener : fruitful_) pressed_.erase(opener);
			fruitful_.clear();
		} while (!trail_.empty());
	}

	const Hands hands_ = std::get<Hands>(GetParam());
	std::set<std::string> pressed_;
	std::string opener_;              // pressed last in the city
	std::set<std::string> fruitful_;  // that led to something new, and are worth another look
	std::set<std::string> seen_;
	std::set<std::string> unreached_;
	std::string trail_;         // since the player was last free to walk
	bool fallsSilent_ = false;  // the backend, at each press
};

TEST_P(EveryButton, DISABLED_LeavesAWayBackToTheCity) {
	Arrive();
	PressAllOverTheCity();
	EXPECT_GT(pressed_.size(), 100U);
}

TEST_P(EveryButton, DISABLED_HoldsNobodyWhoseBackendFallsSilent) {
	Arrive();
	server.GetDatabase().Do("UPDATE accounts SET MN = 100000, GE = 5000, SK = 200");
	Player().SetMoney(100000);
	Player().SetGems(5000);
	Player().IncreaseSkipIts(200 - Player().SkipIts());
	fallsSilent_ = true;
	PressAllOverTheCity();
	EXPECT_GT(pressed_.size(), 90U);
}

// What is offered at the places of the city.
TEST_P(EveryButton, DISABLED_LeavesAWayBackFromEveryPlace) {
	Arrive();
	for (engine::Selectable* control : device->world.FindAll<engine::Selectable>())
		pressed_.insert(PlaceOf(control->Owner()));  // what lies over the city has its own test
	const std::size_t overTheCity = pressed_.size();
	std::set<std::string> places;
	for (GenericInteractable* place : device->world.FindAll<GenericInteractable>()) {
		const std::string& name = place->Owner().Name();
		// The lobby is another scene.
		if (name == "Lobby entrance" || !place->CanInteract() || !places.insert(name).second) continue;
		SpeakAsAsked();
		place->Interact(Character().Owner());
		device->Wait(2);
		PressAll(name);
	}
	EXPECT_GT(pressed_.size(), overTheCity + 50);
}

TEST_P(EveryButton, DISABLED_LeavesTheDriverInTheCar) {
	Arrive();
	for (int i = 0; i < 10 && !Controls::Current().AreFree(); ++i) HoldControl(hands_.back), device->Wait(1);
	WorldManager::Instance->Get<PlayersCar>()->OnCarChange("Hatchback", {7.5f, 0.1f, -20}, {1, 0, 0, 0});
	device->Wait(1);
	engine::Car* car = CityPlayer::Car();
	ASSERT_TRUE(car);
	Character().inHouse = false;
	Character().Owner().SetPosition(car->Owner().ToWorld({-1.6f, 0.1f, 0}));
	Character().desiredDirection = car->Owner().Right();
	device->Wait(0.6);
	Hold("q", 0.1);
	ASSERT_TRUE(CityPlayer::IsInCar());
	PressAllOverTheCity();
	EXPECT_GT(pressed_.size(), 100U);
	if (CityPlayer::IsInCar()) Hold("q", 0.1);
	EXPECT_FALSE(CityPlayer::IsInCar());
	EXPECT_TRUE(Controls::Current().AreFree(Controls::Seat::OnFoot));
}

TEST_P(EveryButton, DISABLED_LeavesAWayOutOfTheLobby) {
	Arrive();
	LobbyTest::Instance->ConnectToLobby();
	device->Wait(4);
	ASSERT_TRUE(engine::Scenes::Get().IsLoaded("Lobby"));
	HoldControl(hands_.menu);
	device->Wait(1);
	PressAllOverTheCity();
	EXPECT_FALSE(engine::Scenes::Get().IsLoaded("Lobby")) << "no button leads out";
	EXPECT_TRUE(Controls::Current().AreFree(Controls::Seat::OnFoot));
}

INSTANTIATE_TEST_SUITE_P(With, EveryButton,
						 testing::Combine(testing::ValuesIn(AllHands), testing::ValuesIn(Screens),
										  testing::Values(Language::English, Language::Arabic)),
						 [](const auto& info) {
							 const glm::ivec2 size = std::get<glm::ivec2>(info.param);
							 const bool isArabic = std::get<Language>(info.param) == Language::Arabic;
							 return fmt::format("{}_{}x{}_{}", std::get<Hands>(info.param).name, size.x, size.y,
												isArabic ? "Arabic" : "English");
						 });

}  // namespace
}  // namespace game
