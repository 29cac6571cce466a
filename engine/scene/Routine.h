#pragma once

#include <coroutine>
#include <exception>
#include <memory>

#include "engine/base/Task.h"
#include "engine/base/Wait.h"

namespace engine {

class Component;

// Work spread over frames that belongs to a component and ends with the activity of its object:
//   Routine Lamp::Blink() { for (;;) { Toggle(); co_await Seconds(1); } }        Run(Blink());
// Started with Component::Run it works at once up to its first wait. It can wait for another routine as a part of
// itself (co_await FadeOut()) or for a task. Deactivating or destroying the object drops it where it waits.
class [[nodiscard]] Routine {
public:
	class promise_type;
	using Handle = std::coroutine_handle<promise_type>;

	Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
	Routine& operator=(Routine&& other) noexcept {
		std::swap(handle_, other.handle_);
		return *this;
	}
	~Routine() {
		if (handle_) handle_.destroy();
	}

	struct Part;
	class promise_type {
	public:
		Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
		std::suspend_always initial_suspend() noexcept { return {}; }
		auto final_suspend() noexcept { return End{}; }
		void return_void() {}
		void unhandled_exception() { error_ = std::current_exception(); }

		auto await_transform(Wait wait) {
			*wait_ = RunningWait(std::move(wait));
			return std::suspend_always{};
		}
		Part await_transform(Routine&& part);
		template <class T>
		auto await_transform(const Task<T>& task) {
			struct Awaiter {
				Task<T> task;
				bool await_ready() const { return task.IsDone(); }
				void await_suspend(Handle) const {}
				T await_resume() const { return task.Result(); }
			};
			if (!task.IsDone()) *wait_ = RunningWait(Until([task] { return task.IsDone(); }));
			return Awaiter{task};
		}

	private:
		friend class RunningRoutine;
		friend struct Part;
		struct End {
			bool await_ready() noexcept { return false; }
			std::coroutine_handle<> await_suspend(Handle handle) noexcept;
			void await_resume() noexcept {}
		};
		RunningWait* wait_ = nullptr;  // of the running routine that this is a part of
		Handle* innermost_ = nullptr;
		Handle outer_;
		std::exception_ptr error_;
	};

private:
	friend class RunningRoutine;
	explicit Routine(Handle handle) : handle_(handle) {}
	Handle handle_;
};

struct Routine::Part {
	Routine routine;
	bool await_ready() const { return false; }
	std::coroutine_handle<> await_suspend(Handle outer);
	void await_resume() const;
};

inline Routine::Part Routine::promise_type::await_transform(Routine&& part) {
	return {std::move(part)};
}

// A routine at work, as its component keeps it.
class RunningRoutine {
public:
	explicit RunningRoutine(Routine routine);

	void Continue(RunningWait::Moment moment);
	void Start() { Resume(); }
	void Stop();
	bool HasEnded() const { return ended_; }

private:
	void Resume();

	std::optional<Routine> routine_;
	Routine::Handle innermost_;
	RunningWait wait_;
	bool working_ = false;
	bool ended_ = false;
};

// What Run gives back: to stop it early, or to see whether it has ended.
class RoutineHandle {
public:
	RoutineHandle() = default;
	explicit RoutineHandle(const std::shared_ptr<RunningRoutine>& routine) : routine_(routine) {}
	bool IsRunning() const {
		const auto routine = routine_.lock();
		return routine && !routine->HasEnded();
	}
	void Stop() {
		if (const auto routine = routine_.lock()) routine->Stop();
	}

private:
	std::weak_ptr<RunningRoutine> routine_;
};

}  // namespace engine
