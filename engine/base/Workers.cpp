/*
 * Runs pieces of work on a few threads that are started as the queue needs them and live until the
 * program ends. Everything the threads share is guarded by one mutex: changed_ wakes them for work
 * or for the end, done_ wakes those who wait in Finish.
 */
#include "engine/base/Workers.h"

#include <unistd.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

namespace {

class Pool {
public:
	~Pool() {
		{
			// Work that hasn't begun is dropped; what is under way is finished before its thread
			// can be joined.
			const std::lock_guard lock(mutex_);
			over_ = true;
			queue_.clear();
		}
		changed_.notify_all();
		for (std::thread& thread : threads_) thread.join();
	}

	void Add(std::function<void()> work) {
		if (IsCopy()) return work();
		{
			const std::lock_guard lock(mutex_);
			queue_.push_back(std::move(work));
			// One core stays with the game.
			const std::size_t most = std::clamp(std::thread::hardware_concurrency(), 2u, 7u) - 1;
			// With 8 cores there are at most 6 threads, with one core or an unknown number 1. A
			// new one starts only when more work is queued than threads are idle.
			if (queue_.size() > idle_ && threads_.size() < most) threads_.emplace_back([this] { Work(); });
		}
		changed_.notify_one();
	}

	void Finish() {
		if (IsCopy()) return;
		std::unique_lock lock(mutex_);
		// An empty queue isn't enough, as work taken from it may still be running. Work must not
		// call this itself: it would wait for its own end.
		done_.wait(lock, [this] { return queue_.empty() && busy_ == 0; });
	}

private:
	// Whoever forks the process has no threads in the copy.
	bool IsCopy() const { return getpid() != process_; }

	void Work() {
		std::unique_lock lock(mutex_);
		for (;;) {
			++idle_;
			changed_.wait(lock, [this] { return over_ || !queue_.empty(); });
			--idle_;
			if (over_) return;
			const std::function<void()> work = std::move(queue_.front());
			queue_.pop_front();
			++busy_;
			// Other threads go on meanwhile, and the work itself may add more without locking the
			// mutex twice.
			lock.unlock();
			work();
			lock.lock();
			if (--busy_ == 0 && queue_.empty()) done_.notify_all();
		}
	}

	const pid_t process_ = getpid();
	std::mutex mutex_;
	std::condition_variable changed_;
	std::condition_variable done_;
	int busy_ = 0;
	std::deque<std::function<void()>> queue_;
	std::vector<std::thread> threads_;
	std::size_t idle_ = 0;
	bool over_ = false;
};

}  // namespace

static Pool& ThePool() {
	static Pool pool;
	return pool;
}

void Workers::Run(std::function<void()> work) {
	ThePool().Add(std::move(work));
}

void Workers::Finish() {
	ThePool().Finish();
}

}  // namespace engine
