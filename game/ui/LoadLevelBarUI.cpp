/*
 * Copies the progress and message of an IPrepare onto a slider and a text each frame, and switches
 * itself off once there is none.
 */
#include "game/ui/LoadLevelBarUI.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/core/kinds/IPrepare.h"

namespace game {

REGISTER_COMPONENT(LoadLevelBarUI);

void LoadLevelBarUI::SetPrepareProg(IPrepare* prepare) {
	_prepare = prepare;
	SetEnabled(true);
}

void LoadLevelBarUI::Frame() {
	if (!_prepare) return SetEnabled(false);
	// With the default _minSlider, a progress of 0.02 shows as 0.05.
	_loadingBar->SetValue(std::max(_minSlider, _prepare->PrepareProgress()));
	_prepare->PrepareMessege(*_progressMessege);
}

}  // namespace game
