/*
 * Fits its panel anew on the shared safe area event, on a change of language and on being enabled:
 * FixSize starts Apply, which waits, measures and leaves the last step to Fit, so that a subclass
 * can replace it.
 */
#include "game/ui/safearea/SafeArea.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/core/GameSettings.h"
#include "game/ui/safearea/SafeAreaUtils.h"

namespace game {

REGISTER_COMPONENT(SafeArea);

void SafeArea::Created() {
	SafeAreaUtils::OnUpdateSafeArea.Add(this, &SafeArea::FixSize);
	if (GameSettings::Instance) GameSettings::Instance->OnLanguageUpdated.Add(this, &SafeArea::FixSize);
	// Raises the shared event, so other listeners measure again too.
	SafeAreaUtils::OnUpdateSafeArea();
}

void SafeArea::FixSize() {
	if (IsActive()) Run(Apply());
}

engine::Routine SafeArea::Apply() {
	co_await engine::NextFrame();
	co_await engine::NextFrame();  // by now the canvas has turned round, if the language asked for it
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	Fit(rect, SafeAreaUtils::GetSafeAreaSizeFor(safeAreaSides, rect));
}

void SafeArea::Fit(engine::RectTransform& rect, const SafeAreaSize& size) {
	rect.SetOffsets(size.offsetMin, size.offsetMax);
}

}  // namespace game
