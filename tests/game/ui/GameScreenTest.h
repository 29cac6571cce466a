#pragma once

#include <gtest/gtest.h>

#include "engine/content/Template.h"
#include "engine/text/Localization.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"

namespace game {

// The game's screens without the city behind them, read and tapped as a player would.
class GameScreenTest : public testing::Test {
protected:
	GameScreenTest() {
		engine::Interface::Current().SetScreen({1920, 1080});
		engine::Pointers::Current();
		engine::Focus::Current();
	}
	void SetUp() override { engine::Content::Open("content"); }
	void TearDown() override { engine::Localization::Get().Select(1); }

	void Frames(int count = 1) {
		for (int i = 0; i < count; ++i) world.Step(1.0 / 60);
	}
	void Wait(double seconds) { Frames(static_cast<int>(seconds * 60)); }

	// The latest one to be seen; throws when there is none.
	engine::Object& The(std::string_view name) {
		engine::Object* found = nullptr;
		for (engine::RectTransform* rect : world.FindAll<engine::RectTransform>()) {
			if (rect->Owner().Name() == name) found = &rect->Owner();
		}
		if (!found) throw std::runtime_error("nobody can see a " + std::string(name));
		return *found;
	}
	bool Sees(std::string_view name) {
		for (engine::RectTransform* rect : world.FindAll<engine::RectTransform>()) {
			if (rect->Owner().Name() == name) return true;
		}
		return false;
	}
	// Of the element, or within it.
	std::string TextOf(std::string_view name) { return The(name).GetInChildren<engine::Label>()->Text(); }
	bool Tap(std::string_view name) {
		Frames(2);
		const bool reached = Sees(name) && engine::Pointers::Current().Tap(The(name));
		Frames(2);
		return reached;
	}

	// After the world, which may need it to its last moment.
	struct ContentCloser {
		~ContentCloser() { engine::Content::Close(); }
	} closer;
	engine::World world;
};

}  // namespace game
