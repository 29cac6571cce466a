#pragma once

#include <coroutine>
#include <functional>

#include "engine/base/Ref.h"

// What routines and tasks can wait for:
//   co_await Seconds(0.5f);
//   co_await NextFrame();
//   co_await Until([this] { return isOpen_; });
// The condition looks on through plain pointers; for more it gets a name before the wait (see Task.h).
namespace engine {

struct Wait {
	enum class For { NextFrame, EndOfFrame, PhysicsStep, GameTime, RealTime, Condition };
	For what = For::NextFrame;
	double seconds = 0;
	std::function<bool()> condition;
};

inline Wait NextFrame() {
	return {};
}
inline Wait EndOfFrame() {
	return {Wait::For::EndOfFrame, 0, {}};
}
inline Wait PhysicsStep() {
	return {Wait::For::PhysicsStep, 0, {}};
}
// Game time: stands still while the game is paused.
inline Wait Seconds(double seconds) {
	return {Wait::For::GameTime, seconds, {}};
}
inline Wait RealSeconds(double seconds) {
	return {Wait::For::RealTime, seconds, {}};
}
inline Wait Milliseconds(double milliseconds) {
	return RealSeconds(milliseconds / 1000);
}
// Asked once a frame, first on the next one.
inline Wait Until(std::function<bool()> condition) {
	return {Wait::For::Condition, 0, std::move(condition)};
}

// A wait under way: is it over at this point of the frame?
class RunningWait {
public:
	RunningWait() = default;
	explicit RunningWait(Wait wait);
	enum class Moment { Frame, EndOfFrame, PhysicsStep };
	bool IsOver(Moment moment) const;

private:
	Wait wait_;
	double due_ = 0;
	int64_t begun_ = 0;
};

}  // namespace engine
