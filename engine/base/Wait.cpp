/*
 * Notes the frame in which a wait begins and, for timed ones, when it is due, then answers at each
 * moment of a frame whether it is over.
 */
#include "engine/base/Wait.h"

#include "engine/base/Clock.h"

namespace engine {

RunningWait::RunningWait(Wait wait) : wait_(std::move(wait)), begun_(Clock::FrameNumber()) {
	if (wait_.what == Wait::For::GameTime) due_ = Clock::Now() + wait_.seconds;
	if (wait_.what == Wait::For::RealTime) due_ = Clock::RealNow() + wait_.seconds;
}

bool RunningWait::IsOver(Moment moment) const {
	// In seconds: a clock at 0.2999999999 counts as having reached 0.3, which saves waiting one
	// more frame.
	constexpr double rounding = 1e-9;
	if (wait_.what == Wait::For::EndOfFrame) return moment == Moment::EndOfFrame;
	if (wait_.what == Wait::For::PhysicsStep) return moment == Moment::PhysicsStep;
	// All others need at least one new frame.
	if (moment != Moment::Frame || Clock::FrameNumber() == begun_) return false;
	switch (wait_.what) {
		case Wait::For::GameTime: return Clock::Now() + rounding >= due_;
		case Wait::For::RealTime: return Clock::RealNow() + rounding >= due_;
		case Wait::For::Condition: return wait_.condition();
		default: return true;
	}
}

}  // namespace engine
