/*
 * Holds the coroutines that wait for time, frames or conditions, and hands a task's outcome to
 * those who await it. RunWaits is called for each moment of a frame and resumes what is due; a
 * waiter whose owner is gone is destroyed instead.
 */
#include "engine/base/Task.h"

#include "engine/base/Log.h"

namespace engine::task_detail {
namespace {

struct Pending {
	RunningWait wait;
	Waiter waiter;
};
std::vector<Pending>& Waits() {
	static std::vector<Pending> waits;
	return waits;
}

}  // namespace

void Waiter::Resume() {
	if (owner.IsGone())
		handle.destroy();
	else
		handle.resume();
}

State::~State() {
	if (!error_ || errorTaken_) return;
	try {
		std::rethrow_exception(error_);
	} catch (const std::exception& error) {
		Log::Error("A task failed: {}", error.what());
	} catch (const Cancelled&) {
	} catch (...) {
		Log::Error("A task failed");
	}
}

void State::Fail(std::exception_ptr error) {
	error_ = std::move(error);
}

void State::Finish() {
	// Set before anyone is resumed: whoever awaits this task from now on goes straight through,
	// instead of joining a list that isn't walked again.
	done_ = true;
	for (Waiter& waiter : std::exchange(waiters_, {})) waiter.Resume();
}

void State::ThrowIfFailed() {
	if (!error_) return;
	errorTaken_ = true;
	std::rethrow_exception(error_);
}

void AddWait(Wait wait, Waiter waiter) {
	Waits().push_back({RunningWait(std::move(wait)), std::move(waiter)});
}

void RunWaits(RunningWait::Moment moment) {
	// A condition may start new waits, and so may a resumed task: neither may disturb the list that is walked.
	std::vector<Waiter> over;
	std::vector<Pending> kept;
	for (Pending& pending : std::exchange(Waits(), {})) {
		if (pending.waiter.owner.IsGone() || pending.wait.IsOver(moment))
			over.push_back(std::move(pending.waiter));
		else
			kept.push_back(std::move(pending));
	}
	// What the conditions started meanwhile has gathered in the emptied Waits() and goes behind
	// the older waits.
	std::move(Waits().begin(), Waits().end(), std::back_inserter(kept));
	Waits() = std::move(kept);
	for (Waiter& waiter : over) waiter.Resume();
}

void DropWaits() {
	// Destroying a coroutine cancels its task, which resumes those awaiting it, and they may start
	// new waits: hence the loop.
	while (!Waits().empty()) {
		for (Pending& pending : std::exchange(Waits(), {})) pending.waiter.handle.destroy();
	}
}

}  // namespace engine::task_detail
