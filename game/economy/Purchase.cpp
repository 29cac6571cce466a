/*
 * Runs a shop's purchase as a chain of checks, first the line, then the money, then the backend's
 * answer, where the first that fails ends it with false and `purchase` isn't called before the
 * first two have passed.
 */
#include "game/economy/Purchase.h"

#include "engine/scene/Object.h"
#include "game/account/line/AskBackend.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/core/LocalizationKeys.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

engine::Task<bool> Buy(engine::Component& shop, bool canAfford, std::function<engine::Task<bool>()> purchase) {
	const auto line = ConnectionValidator::Wait(shop);
	const bool isThere = co_await line;
	if (!isThere) co_return false;
	if (!canAfford) {
		UIManager::OpenDialogInsufficientCurrency();
		co_return false;
	}
	bool bought = false;
	{
		// The block ends the cover before a refusal is told, so the dialog doesn't open while the
		// screen is covered.
		const InGameLoadingScreen::Cover cover;
		const auto answer = AskBackend(purchase(), "Nothing was sold");
		bought = co_await answer;
	}
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	if (!bought) DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Error, keys.Failed);
	co_return bought;
}

}  // namespace game
