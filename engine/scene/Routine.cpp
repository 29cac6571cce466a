/*
 * Runs coroutines that wait for one another as a single chain. Awaiting a routine makes it the
 * innermost one, and its end hands control back to the one outside it. RunningRoutine owns the
 * outermost and, once the shared wait is over, resumes the innermost directly.
 */
#include "engine/scene/Routine.h"

#include "engine/base/Log.h"

namespace engine {

std::coroutine_handle<> Routine::promise_type::End::await_suspend(Handle handle) noexcept {
	auto& promise = handle.promise();
	if (!promise.outer_) return std::noop_coroutine();
	*promise.innermost_ = promise.outer_;
	return promise.outer_;
}

std::coroutine_handle<> Routine::Part::await_suspend(Handle outer) {
	auto& promise = routine.handle_.promise();
	promise.wait_ = outer.promise().wait_;
	promise.innermost_ = outer.promise().innermost_;
	promise.outer_ = outer;
	*promise.innermost_ = routine.handle_;
	return routine.handle_;
}

void Routine::Part::await_resume() const {
	// Passes a failure on to the awaiting routine; if none catches it, it ends in Resume, which
	// logs it.
	if (routine.handle_.promise().error_) std::rethrow_exception(routine.handle_.promise().error_);
}

RunningRoutine::RunningRoutine(Routine routine) : routine_(std::move(routine)), innermost_(routine_->handle_) {
	innermost_.promise().wait_ = &wait_;
	innermost_.promise().innermost_ = &innermost_;
}

void RunningRoutine::Continue(RunningWait::Moment moment) {
	if (!ended_ && !working_ && wait_.IsOver(moment)) Resume();
}

void RunningRoutine::Resume() {
	working_ = true;
	const auto whole = routine_->handle_;
	innermost_.resume();
	working_ = false;
	// The innermost routine may have changed during the resume, so the end is judged by the
	// outermost.
	if (whole.done()) {
		ended_ = true;
		if (const auto error = whole.promise().error_) {
			try {
				std::rethrow_exception(error);
			} catch (const std::exception& e) {
				Log::Error("A routine failed: {}", e.what());
			} catch (...) {
				Log::Debug("A routine was cancelled");
			}
		}
	}
	if (ended_) routine_.reset();
}

void RunningRoutine::Stop() {
	ended_ = true;
	if (!working_) routine_.reset();  // otherwise it stops itself just now: it goes on to its next wait
}

}  // namespace engine
