/*
 * Brings the complete game on a test device from the title screen into the city, and gives tests
 * the means to act there and to see what went wrong. Enter builds on ComeToTitle and waits until
 * the world manager is ready; Character and the key presses make sense only after that. WhatIsOpen
 * and Difference turn the state of the screen and of the money into text for failure messages.
 */
#pragma once

#include "engine/input/Input.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"
#include "game/start/WorldManager.h"
#include "tests/game/account/GameOnDevice.h"
#include "tests/game/ui/ScreenRoom.h"

namespace game {

// The whole city, as it is on a player's first day behind the introduction.
class TheCity : public GameOnDevice {
protected:
	// Its people think with what is authored, and that goes first.
	~TheCity() override {
		// This body runs before the base class is torn down, so the city is unloaded while the
		// device still works.
		engine::Scenes::Get().Load("Town");
		device->Wait(0.5);
	}
	void ComeToTitle() {
		StandAt(OnBoardingPhase::Ended);
		StartProgram();
		engine::Content::Put("scenes-group", "scenes/Normal", {{"MainScene", "City"}, {"SubScenes", {"TrafficScene"}}});
		engine::Scenes::Get().Load("TitleScreen");
	}
	void Enter() {
		ComeToTitle();
		device->Wait(4);
		device->Tap("continue");
		// Waits at most 60 s, in 120 steps of half a second. A failed assertion leaves only this
		// method, and the calling test goes on.
		for (int i = 0; i < 120 && !IsReady(); ++i) device->Wait(0.5);
		ASSERT_TRUE(IsReady());
	}
	static bool IsReady() { return WorldManager::Instance && WorldManager::Instance->IsInitialized(); }
	static PlayerControllor& Character() { return *CityPlayer::Character(); }
	void Hold(std::string_view key, double seconds) {
		const std::string control = "<Keyboard>/" + std::string(key);
		engine::Input::Current().Press(control);
		device->Wait(seconds);
		engine::Input::Current().Release(control);
		// The frames after the release let the game notice that the key is up before the next
		// step.
		device->Frames(2);
	}

	static std::string WhatIsOpen() {
		const engine::FocusArea* area = engine::Focus::Current().Area();
		const auto text = area ? area->Owner().GetInChildren<engine::Label>() : nullptr;
		return area ? PathOf(area->Owner()) + (text ? ": " + text->Text() : "") : "no screen, but somebody holds them";
	}
	// All money, as the game shows it and the account has it.
	std::string Difference() {
		const auto held = Await(PlayFabBridge::AsyncPlayFabMethod(rules::protocol::GetUserInventory{})).currencies;
		const std::map<std::string, int> shown{
			{"MN", Player().Money()}, {"GE", Player().Gems()}, {"SK", Player().SkipIts()}, {"EN", Player().energy}};
		std::string all;
		// Stays empty when both sides agree; otherwise it lists the shown amount and then the
		// account's, as in "MN: 100 / 90".
		for (const auto& [code, amount] : shown)
			if (held.at(code) != amount) all += fmt::format("{}: {} / {}  ", code, amount, held.at(code));
		return all;
	}
};

}  // namespace game
