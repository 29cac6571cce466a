/*
 * Runs a line's dashes by lowering its offset each frame while the component is enabled;
 * ActivateScroll and StopScroll switch points, colours and the component together.
 */
#include "game/ui/navigation/LineRenderScroll.h"

#include "engine/base/Clock.h"
#include "engine/render/LineRenderer.h"
#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(LineRenderScroll);

void LineRenderScroll::Created() {
	line_ = Get<engine::LineRenderer>();
}

void LineRenderScroll::ActivateScroll() {
	line_->points = {{0, 0, 0}, {0, 1, 0}, {0, 2, 0}, {0, 3, 0}};
	line_->colours = activeColor;
	SetEnabled(true);
}

void LineRenderScroll::StopScroll() {
	scroll.x = 0;
	line_->points = {{0, 0, 0}, {0, 1, 0}};
	line_->colours = disabledColor;
	// Written here because Frame no longer runs once the component is disabled.
	line_->offset = scroll.x;
	SetEnabled(false);
}

void LineRenderScroll::Frame() {
	scroll.x -= scrollSpeed * engine::Clock::Delta();
	// Keeps the offset bounded; at 10 a second it starts over about every 5 seconds.
	if (scroll.x < -50) scroll.x = 0;
	line_->offset = scroll.x;
}

}  // namespace game
