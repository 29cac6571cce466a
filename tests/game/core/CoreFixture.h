#pragma once

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/content/Content.h"
#include "engine/scene/World.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/Statics.h"
#include "game/core/events/EventQueue.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/start/Bootstrap.h"
#include "tests/TestFolder.h"

// The game's core without its first screen: events, queue and manager, on a data folder of its own.
class CoreFixture : public testing::Test {
protected:
	CoreFixture() {
		engine::Clock::Reset();
		game::Statics::NewGame();
		engine::Content::Open("content");
		game::Bootstrap::Services();
	}
	~CoreFixture() override { engine::Clock::Reset(); }

	void Pass(double seconds) {
		constexpr double Frame = 0.05;
		for (double passed = 0; passed < seconds; passed += Frame) world.Step(Frame);
	}
	static game::PlayerData& Player() { return game::PlayerData::Current(); }

	TestFolder folder;
	engine::World world;
};
