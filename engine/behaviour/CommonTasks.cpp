/*
 * Registers the common tasks and holds the work of two: one draws a chance at each tick, the other
 * fixes its end time in Begin and compares the clock with it.
 */
#include "engine/behaviour/CommonTasks.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"

namespace engine::tree {

REGISTER_TREE_TASK(HasReceivedEvent);
REGISTER_TREE_TASK(RandomChance);
REGISTER_TREE_TASK(Wait);
REGISTER_TREE_TASK(Idle);

TaskStatus RandomChance::Tick() {
	return Random::Happens(probability) ? TaskStatus::Success : TaskStatus::Failure;
}

void Wait::Begin() {
	const float time = upTo.Get() > seconds.Get() ? Random::Range(seconds.Get(), upTo.Get()) : seconds.Get();
	until_ = Clock::Now() + static_cast<double>(time);
}

TaskStatus Wait::Tick() {
	// A clock a hair short of the end counts as there, so rounding doesn't cost another frame.
	constexpr double rounding = 1e-5;
	return Clock::Now() + rounding >= until_ ? TaskStatus::Success : TaskStatus::Running;
}

}  // namespace engine::tree
