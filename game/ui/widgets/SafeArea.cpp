/*
 * Sets the element's offsets to those of the safe area, one frame after OnUpdateSafeArea is
 * raised, if it is active then. Created subscribes before it raises the event, so its own FixSize
 * runs as well.
 */
#include "game/ui/widgets/SafeArea.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/ui/widgets/SafeAreaUtils.h"

namespace game {

REGISTER_COMPONENT(SafeArea);

void SafeArea::Created() {
	SafeAreaUtils::OnUpdateSafeArea.Add(this, &SafeArea::FixSize);
	SafeAreaUtils::OnUpdateSafeArea();
}

void SafeArea::FixSize() {
	if (IsActive()) Run(Apply());
}

engine::Routine SafeArea::Apply() {
	co_await engine::NextFrame();
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	const SafeAreaSize size = SafeAreaUtils::GetSafeAreaSizeScaled(safeAreaSides, *rect.GetCanvas());
	rect.SetOffsets(size.offsetMin, size.offsetMax);
}

}  // namespace game
