#pragma once

namespace game {

class ConnectionValidator {
public:
	// Whoever needs the backend asks this first, and otherwise says GameManager::OnConnectionFailed.
	static bool IsPlayerConnected();
};

}  // namespace game
