/*
 * Makes a cell transparent, waits for its turn and fades it in.
 */
#include "game/ui/widgets/BaseCell.h"

#include "engine/scene/Object.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/InterfaceTweens.h"

namespace game {

void BaseCell::Created() {
	_canvasGroup = &Owner().GetOrAdd<engine::CanvasGroup>();
}

void BaseCell::Enabled() {
	if (_dataSet) Animate();
}

void BaseCell::Animate() {
	if (!IsActive()) return;  // it will when it is shown
	// Both are stopped, or an earlier round could raise the alpha during the new wait.
	waiting_.Stop();
	fading_.Kill();
	_canvasGroup->SetAlpha(0);
	waiting_ = Run(FadeIn());
}

engine::Routine BaseCell::FadeIn() {
	// The cell with _id 3 waits 0.15 seconds.
	co_await engine::Seconds(_id * 0.05);
	fading_ = FadeTo(*_canvasGroup, 1, timeToApear);
}

}  // namespace game
