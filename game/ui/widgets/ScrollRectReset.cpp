/*
 * Puts the scroll view at position 1 of the chosen axis on each enabling, wherever it was left.
 */
#include "game/ui/widgets/ScrollRectReset.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"

namespace game {

REGISTER_COMPONENT(ScrollRectReset);

void ScrollRectReset::Enabled() {
	if (axis == Axis::Vertical)
		scrollRect->SetVerticalPosition(1);
	else
		scrollRect->SetHorizontalPosition(1);
}

}  // namespace game
