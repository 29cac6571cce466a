#pragma once

#include <functional>

#include "engine/base/Ref.h"

namespace game {

struct ConnectionValidator {
	// There is a line, and the account has settled what the player did.
	static bool IsPlayerConnected();

	// For what can't be done without a line: false then, and the player is told and offered another try.
	//   if (!ConnectionValidator::Require(this, &Phone::OpenStorePanel, section)) co_return;
	static bool Require(std::function<void()> again = {});
	template <class Screen, class Result, class... Parameters, class... Values>
	static bool Require(Screen* screen, Result (Screen::*again)(Parameters...), Values... values) {
		return Require([screen = engine::Ref(screen), again, values...] {
			if (screen) (screen.Get()->*again)(values...);
		});
	}
};

}  // namespace game
