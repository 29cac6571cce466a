#include "game/account/line/ConnectionValidator.h"

#include "game/account/line/AblyManager.h"

namespace game {

bool ConnectionValidator::IsPlayerConnected() {
	return AblyManager::IsPlayerConnected();
}

}  // namespace game
