/*
 * Averages the frame rate over at least half a second of real time, then starts afresh.
 */
#include "game/core/developer/FrameRateMonitor.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"

namespace game {

REGISTER_COMPONENT(FrameRateMonitor);

void FrameRateMonitor::Frame() {
	++frames_;
	seconds_ += engine::Clock::RealDelta();
	slowest_ = std::max(slowest_, engine::Clock::RealDelta());
	if (seconds_ < 0.5f) return;
	// 30 frames in 0.5 seconds, the slowest taking 0.025, give "60 FPS  25 ms".
	text->SetText(fmt::format("{:.0f} FPS  {:.0f} ms", static_cast<float>(frames_) / seconds_, slowest_ * 1000));
	frames_ = 0;
	seconds_ = slowest_ = 0;
}

}  // namespace game
