#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Canvas;
}

namespace game {

// Lifts the player's counters over the screens that show what things cost, for as long as any of those is open.
class CurrencyBanner : public engine::Component {
public:
	void ActiveDialogSortingOrder() { Raise(dialogOrder); }  // over popups, too
	void ActiveSortingOrder(int sortingOrder = -1);          // always to the same height
	void DeactivateSortingOrder();

private:
	void Raise(int order);

	engine::Ref<engine::Canvas> canvas;
	int defaultOrder = 6;
	int dialogOrder = 9;
	int activeCount = 0;  // of the screens that need it

	BOOST_DESCRIBE_CLASS(CurrencyBanner, (engine::Component),
						 (ActiveDialogSortingOrder, ActiveSortingOrder, DeactivateSortingOrder), (),
						 (canvas, defaultOrder, dialogOrder))
};

}  // namespace game
