#pragma once

namespace game {

// Decides which missions the player is offered.
class MissionFetcher {
public:
	static inline bool isEnabled = true;

	// For developers: every mission is there to be taken.
	static void BypassFetcher() { isEnabled = false; }
};

}  // namespace game
