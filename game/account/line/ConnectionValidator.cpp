#include "game/account/line/ConnectionValidator.h"

#include "game/account/line/AblyManager.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/LineTrouble.h"

namespace game {

bool ConnectionValidator::IsPlayerConnected() {
	// What was begun comes first: nobody shall pay for the same thing twice.
	return AblyManager::IsPlayerConnected() && BackendClient::Get().WhyUnsettled() == BackendClient::Delay::None;
}

bool ConnectionValidator::Require(std::function<void()> again) {
	if (IsPlayerConnected()) return true;
	LineTrouble::Instance->OnConnectionFailed(std::move(again));
	return false;
}

}  // namespace game
