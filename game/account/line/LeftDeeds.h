#pragma once

#include "engine/base/Task.h"

namespace game {

// What changed the account but had no answer yet when the game was closed. The next start settles it before it looks at
// the account.
struct LeftDeeds {
	// As there are now.
	static void Keep();
	// Of the player who has just signed in. True when there were any.
	static engine::Task<bool> Settle();
};

}  // namespace game
