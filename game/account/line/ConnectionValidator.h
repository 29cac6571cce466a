#pragma once

#include "engine/base/Task.h"
#include "game/core/kinds/DialogAction.h"

namespace game {

// For what can't be done without a line. A line that drops is mostly back in a moment, and what was asked for then goes
// on by itself; else the player is told, and may wait or play on without it. What is asked for while something else is
// still to be settled never goes on by itself: it may be the same once more, and whoever wants it twice presses again.
struct ConnectionValidator {
	// There is a line, and the account has settled what the player did.
	static bool IsPlayerConnected();

	// False when there is none; `again` is called once there is.
	//   if (!ConnectionValidator::Require(this, &Phone::OpenStorePanel, section)) co_return;
	static bool Require(DialogAction again);
	template <class Screen, class Method, class... Values>
	static bool Require(Screen* screen, Method again, Values... values) {
		return Require(DialogAction(screen, again, values...));
	}
	// The same for a task of somebody's: false when the player goes on without it.
	//   const auto line = ConnectionValidator::Wait(*this);
	//   const bool isThere = co_await line;
	static engine::Task<bool> Wait(const engine::Referable& asker);

private:
	static void Tell(DialogAction again, DialogAction leave);
};

}  // namespace game
