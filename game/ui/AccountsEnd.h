#pragma once

namespace game {

// For a player whose account is no more, or goes on elsewhere.
struct AccountsEnd {
	// Nothing of it is left in the game.
	static void Leave();
	// The title screen then waits for a tap, and whoever taps begins anew.
	static void ReturnToTitle();
};

}  // namespace game
