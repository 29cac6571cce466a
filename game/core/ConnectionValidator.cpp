/*
 * Answers whether the player is online by passing on AblyManager's word.
 */
#include "game/core/ConnectionValidator.h"

#include "game/backend/AblyManager.h"

namespace game {

bool ConnectionValidator::IsPlayerConnected() {
	return AblyManager::IsPlayerConnected();
}

}  // namespace game
