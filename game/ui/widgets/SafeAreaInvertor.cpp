/*
 * Subtracts the safe area's offsets from the element's own, one frame after OnUpdateSafeArea is
 * raised. Created subscribes first and then raises the event, so the first pass comes at once.
 */
#include "game/ui/widgets/SafeAreaInvertor.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(SafeAreaInvertor);

void SafeAreaInvertor::Created() {
	SafeAreaUtils::OnUpdateSafeArea.Add(this, &SafeAreaInvertor::FixSize);
	SafeAreaUtils::OnUpdateSafeArea();
}

void SafeAreaInvertor::FixSize() {
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	// Noted only the first time: later the element holds changed offsets, and the area would be
	// subtracted twice.
	if (!own_) own_ = SafeAreaSize{rect.OffsetMax(), rect.OffsetMin()};
	if (IsActive()) Run(Apply());
}

engine::Routine SafeAreaInvertor::Apply() {
	co_await engine::NextFrame();
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	const SafeAreaSize size = SafeAreaUtils::GetSafeAreaSizeScaled(safeAreaSides, *rect.GetCanvas());
	rect.SetOffsets(own_->offsetMin - size.offsetMin, own_->offsetMax - size.offsetMax);
}

}  // namespace game
