#pragma once

#include <functional>

#include "engine/base/Ref.h"
#include "engine/base/Task.h"

namespace game {

// For what can't be done without a line. A line that drops is mostly back in a moment, and what was asked for then goes
// on by itself; else the player is told, and may wait or play on without it.
struct ConnectionValidator {
	// There is a line, and the account has settled what the player did.
	static bool IsPlayerConnected();

	// False when there is none; `again` is called once there is.
	//   if (!ConnectionValidator::Require(this, &Phone::OpenStorePanel, section)) co_return;
	static bool Require(std::function<void()> again);
	template <class Screen, class Result, class... Parameters, class... Values>
	static bool Require(Screen* screen, Result (Screen::*again)(Parameters...), Values... values) {
		return Require([screen = engine::Ref(screen), again, values...] {
			if (screen) (screen.Get()->*again)(values...);
		});
	}
	// The same for a task: false when the player goes on without it.
	//   const auto line = ConnectionValidator::Wait();
	//   const bool isThere = co_await line;
	static engine::Task<bool> Wait();

private:
	static void Tell(std::function<void()> again, std::function<void()> leave);
};

}  // namespace game
