/*
 * Cancels a safe panel's inset by subtracting it from the offsets recorded at the start.
 */
#include "game/ui/safearea/SafeAreaInvertor.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(SafeAreaInvertor);

void SafeAreaInvertor::Created() {
	const engine::RectTransform& rect = *Get<engine::RectTransform>();
	own_ = {rect.OffsetMax(), rect.OffsetMin()};
	// Must follow the recording, since it sets off the fitting that overwrites the offsets.
	SafeArea::Created();
}

void SafeAreaInvertor::Fit(engine::RectTransform& rect, const SafeAreaSize& size) {
	// With own offsets of 0, a left inset of 40 gives -40, however often this runs.
	rect.SetOffsets(own_.offsetMin - size.offsetMin, own_.offsetMax - size.offsetMax);
}

}  // namespace game
