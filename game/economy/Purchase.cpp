#include "game/economy/Purchase.h"

#include "engine/base/Log.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/GameManager.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/LocalizationKeys.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

engine::Task<bool> Buy(bool canAfford, std::function<engine::Task<bool>()> purchase) {
	if (!ConnectionValidator::IsPlayerConnected()) {
		GameManager::Instance->OnConnectionFailed();
		co_return false;
	}
	if (!canAfford) {
		UIManager::Instance->OpenDialogInsufficientCurrency();
		co_return false;
	}
	bool bought = false;
	try {
		const InGameLoadingScreen::Cover cover;
		const engine::Task<bool> answer = purchase();
		bought = co_await answer;
	} catch (const std::exception& error) {
		engine::Log::Error("Nothing was sold: {}", error.what());
	}
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	if (!bought) DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.Failed);
	co_return bought;
}

}  // namespace game
