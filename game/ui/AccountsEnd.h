#pragma once

namespace game {

// For a player whose account is no more.
struct AccountsEnd {
	// Nothing of it is left in the game.
	static void Leave();
	// The title screen then waits for a tap, and another account begins.
	static void ReturnToTitle();
};

}  // namespace game
