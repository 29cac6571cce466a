#include "game/account/line/ConnectionValidator.h"

#include "game/account/line/AblyManager.h"
#include "game/account/line/LineTrouble.h"

namespace game {

bool ConnectionValidator::IsPlayerConnected() {
	return AblyManager::IsPlayerConnected();
}

bool ConnectionValidator::Require(std::function<void()> again) {
	if (IsPlayerConnected()) return true;
	LineTrouble::Instance->OnConnectionFailed(std::move(again));
	return false;
}

}  // namespace game
