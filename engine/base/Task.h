#pragma once

#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <tuple>
#include <vector>

#include "engine/base/Wait.h"

// Work that ends later: backend calls, loads, delays.
//   Task<int> Shop::Buy(Item item) { auto answer = co_await client_->Purchase(item); co_return answer.price; }
// A task starts at once and runs on the main thread up to its first wait. It goes on while its object is inactive.
// When the object whose method it is has been destroyed, it isn't resumed: its locals are cleaned up and whoever
// awaits it gets Cancelled. Nobody needs to await it; an error that nobody awaits reaches the log.
//
// Name what you hand over: g++ 12 destroys a record in braces, or a closure that holds more than plain pointers, twice
// when it is written within the statement that awaits. ./test looks for the braces.
//   const Purchase purchase{.item = item};
//   co_await Buy(purchase);                   never: co_await Buy({.item = item});
namespace engine {

// Thrown at the await of a task that will never end. No std::exception, so that only those who mean it catch it.
struct Cancelled {};

namespace task_detail {

struct Waiter {
	std::coroutine_handle<> handle;
	LifeWatch owner;
	void Resume();
};

class State {
public:
	State() = default;
	State(const State&) = delete;
	State& operator=(const State&) = delete;
	~State();

	bool IsDone() const { return done_; }
	bool Succeeded() const { return done_ && !error_; }
	void Fail(std::exception_ptr error);
	void Finish();
	void Add(Waiter waiter) { waiters_.push_back(std::move(waiter)); }
	void ThrowIfFailed();
	void ErrorIsTaken() { errorTaken_ = true; }
	std::exception_ptr Error() const { return error_; }

private:
	std::vector<Waiter> waiters_;
	std::exception_ptr error_;
	bool done_ = false;
	bool errorTaken_ = false;
};

template <class T>
struct Result : State {
	std::optional<T> value;
	T Take() {
		ThrowIfFailed();
		if constexpr (std::is_copy_constructible_v<T>)
			return *value;
		else
			return std::move(*value);
	}
};
template <>
struct Result<void> : State {
	void Take() { ThrowIfFailed(); }
};

// Waits of tasks, as opposed to those of routines.
void AddWait(Wait wait, Waiter waiter);
void RunWaits(RunningWait::Moment moment);
void DropWaits();

template <class... A>
const Referable* OwnerOf(const A&... arguments) {
	if constexpr (sizeof...(A) == 0) {
		return nullptr;
	} else {
		const auto& first = std::get<0>(std::tie(arguments...));
		if constexpr (std::is_convertible_v<decltype(&first), const Referable*>)
			return &first;
		else
			return nullptr;
	}
}

}  // namespace task_detail

template <class T = void>
class Task {
public:
	class promise_type;

	Task() = default;
	explicit Task(std::shared_ptr<task_detail::Result<T>> state) : state_(std::move(state)) {}

	bool IsValid() const { return state_ != nullptr; }
	bool IsDone() const { return state_ && state_->IsDone(); }
	bool Succeeded() const { return state_ && state_->Succeeded(); }
	bool Failed() const { return IsDone() && !Succeeded(); }
	// Of a task that has ended; throws its error.
	T Result() const { return state_->Take(); }
	std::exception_ptr Error() const {
		state_->ErrorIsTaken();
		return state_->Error();
	}

	struct Awaiter {
		std::shared_ptr<task_detail::Result<T>> state;
		bool await_ready() const { return state->IsDone(); }
		template <class P>
		void await_suspend(std::coroutine_handle<P> handle) {
			state->ErrorIsTaken();
			state->Add({handle, handle.promise().Owner()});
		}
		T await_resume() { return state->Take(); }
	};
	Awaiter operator co_await() const { return {state_}; }

private:
	std::shared_ptr<task_detail::Result<T>> state_;
};

// The other end of a task that no coroutine works on: the first outcome wins, later ones are ignored.
// Destroyed without an outcome it cancels the task.
template <class T = void>
class TaskSource {
public:
	TaskSource() : shared_(std::make_shared<Shared>()) {}

	Task<T> GetTask() const { return Task<T>(shared_->state); }
	bool IsDone() const { return shared_->state->IsDone(); }

	template <class... V>
	bool Succeed(V&&... value) const {
		const auto state = shared_->state;
		if (state->IsDone()) return false;
		if constexpr (!std::is_void_v<T>) state->value.emplace(std::forward<V>(value)...);
		state->Finish();
		return true;
	}
	template <class E>
	bool Fail(E error) const {
		return FailWith(std::make_exception_ptr(std::move(error)));
	}
	bool FailWith(std::exception_ptr error) const {
		const auto state = shared_->state;
		if (state->IsDone()) return false;
		state->Fail(std::move(error));
		state->Finish();
		return true;
	}
	bool Cancel() const { return Fail(Cancelled{}); }

private:
	struct Shared {
		std::shared_ptr<task_detail::Result<T>> state = std::make_shared<task_detail::Result<T>>();
		~Shared() {
			if (state->IsDone()) return;
			state->Fail(std::make_exception_ptr(Cancelled{}));
			state->Finish();
		}
	};
	std::shared_ptr<Shared> shared_;
};

namespace task_detail {

template <class T>
class PromiseBase {
public:
	explicit PromiseBase(const Referable* owner) : owner_(owner) {}
	~PromiseBase() {
		if (finished_) return;  // dropped in the middle of its work
		state_->Fail(std::make_exception_ptr(Cancelled{}));
		state_->Finish();
	}

	Task<T> get_return_object() { return Task<T>(state_); }
	std::suspend_never initial_suspend() noexcept { return {}; }

	struct Final {
		bool await_ready() noexcept { return false; }
		template <class P>
		void await_suspend(std::coroutine_handle<P> handle) noexcept {
			const auto state = handle.promise().End();
			handle.destroy();  // locals first, as a reader of the code expects
			state->Finish();
		}
		void await_resume() noexcept {}
	};
	Final final_suspend() noexcept { return {}; }
	void unhandled_exception() { state_->Fail(std::current_exception()); }

	const LifeWatch& Owner() const { return owner_; }

	struct WaitAwaiter {
		Wait wait;
		bool await_ready() const { return false; }
		template <class P>
		void await_suspend(std::coroutine_handle<P> handle) {
			AddWait(std::move(wait), {handle, handle.promise().Owner()});
		}
		void await_resume() {}
	};
	WaitAwaiter await_transform(Wait wait) { return {std::move(wait)}; }
	template <class U>
	typename Task<U>::Awaiter await_transform(const Task<U>& task) {
		return task.operator co_await();
	}

protected:
	std::shared_ptr<Result<T>> state_ = std::make_shared<Result<T>>();

private:
	std::shared_ptr<Result<T>> End() {
		finished_ = true;
		return state_;
	}
	LifeWatch owner_;
	bool finished_ = false;
};

}  // namespace task_detail

// The constructor must take anything: a constrained one would not be given the object whose method it is.
template <class T>
class Task<T>::promise_type : public task_detail::PromiseBase<T> {
public:
	template <class... A>
	promise_type(A&... arguments) : task_detail::PromiseBase<T>(task_detail::OwnerOf(arguments...)) {}
	template <class V>
	void return_value(V&& value) {
		this->state_->value.emplace(std::forward<V>(value));
	}
};
template <>
class Task<void>::promise_type : public task_detail::PromiseBase<void> {
public:
	template <class... A>
	promise_type(A&... arguments) : task_detail::PromiseBase<void>(task_detail::OwnerOf(arguments...)) {}
	void return_void() {}
};

template <class T>
Task<T> DoneTask(T value) {
	TaskSource<T> source;
	source.Succeed(std::move(value));
	return source.GetTask();
}
inline Task<> DoneTask() {
	TaskSource<> source;
	source.Succeed();
	return source.GetTask();
}

// Ends when all have ended, with their results in the order of the tasks; the first error passes on.
template <class T>
Task<std::vector<T>> All(std::vector<Task<T>> tasks) {
	std::vector<T> results;
	for (const Task<T>& task : tasks) results.push_back(co_await task);
	co_return results;
}
inline Task<> All(std::vector<Task<>> tasks) {
	for (const Task<>& task : tasks) co_await task;
}

}  // namespace engine
