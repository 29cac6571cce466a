/*
 * Raises the counters' canvas above other screens and counts who asked for it. Each activation
 * needs one DeactivateSortingOrder, as the canvas keeps its own sorting until the count is back at
 * zero.
 */
#include "game/economy/counters/CurrencyBanner.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace game {

REGISTER_COMPONENT(CurrencyBanner);

void CurrencyBanner::ActiveDialogSortingOrder() {
	Raise(dialogOrder);
	group->SetBlocksTouches(false);  // what its buttons open would lie under the popup
}

void CurrencyBanner::ActiveSortingOrder(int) {
	Raise(defaultOrder);
}

void CurrencyBanner::Raise(int order) {
	++activeCount;
	canvas->SetOverrideSorting(true);
	canvas->SetSortOrder(order);
}

void CurrencyBanner::DeactivateSortingOrder() {
	// Below zero, the next activation would go unnoticed.
	activeCount = std::max(0, activeCount - 1);
	canvas->SetSortOrder(defaultOrder);
	canvas->SetOverrideSorting(activeCount > 0);
	group->SetBlocksTouches(true);
}

}  // namespace game
