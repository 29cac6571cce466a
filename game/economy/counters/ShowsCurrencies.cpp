/*
 * Raises the order of the HUD's currency banner while this component is enabled. The banner found
 * is remembered, so Disabled acts on that one without asking the HUD again.
 */
#include "game/economy/counters/ShowsCurrencies.h"

#include "engine/scene/ClassInfo.h"
#include "game/economy/counters/CurrencyBanner.h"
#include "game/ui/PlayerHUD.h"

namespace game {

REGISTER_COMPONENT(ShowsCurrencies);

void ShowsCurrencies::Enabled() {
	const auto& hud = PlayerHUD::Current();
	if (hud && hud->currencyBanner) banner_ = hud->currencyBanner->Get<CurrencyBanner>();
	if (!banner_) return;
	if (overPopups)
		banner_->ActiveDialogSortingOrder();
	else
		banner_->ActiveSortingOrder();
}

void ShowsCurrencies::Disabled() {
	if (banner_) banner_->DeactivateSortingOrder();
}

}  // namespace game
