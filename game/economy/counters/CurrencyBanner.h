#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Canvas;
class CanvasGroup;
}  // namespace engine

namespace game {

// Lifts the player's counters over the screens that show what things cost, for as long as any of those is open.
class CurrencyBanner : public engine::Component {
public:
	void ActiveDialogSortingOrder();                 // over popups, too, to be read only
	void ActiveSortingOrder(int sortingOrder = -1);  // always to the same height
	void DeactivateSortingOrder();

private:
	void Raise(int order);

	engine::Ref<engine::Canvas> canvas;
	engine::Ref<engine::CanvasGroup> group;
	int defaultOrder = 6;
	int dialogOrder = 9;
	int activeCount = 0;  // of the screens that need it

	BOOST_DESCRIBE_CLASS(CurrencyBanner, (engine::Component),
						 (ActiveDialogSortingOrder, ActiveSortingOrder, DeactivateSortingOrder), (),
						 (canvas, group, defaultOrder, dialogOrder))
};

}  // namespace game
